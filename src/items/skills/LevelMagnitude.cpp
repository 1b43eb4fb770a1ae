/*
 * Looks up the numbers of a level by their kind and scales base values with them. If a kind occurs
 * twice, reading and writing both use its first entry.
 */
#include "items/skills/LevelMagnitude.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/KeyText.hpp"
#include <cmath>

DESCRIBE(VariableMagnitudeObject) { FIELDS(_magnitude, _value); }
DESCRIBE(LevelMagnitude) { FIELDS(_magnitudes, LevelIndex); }

std::optional<float> LevelMagnitude::TryFind(VariableMagnitude magnitude) const
{
    for (const VariableMagnitudeObject& number : _magnitudes)
        if (number.magnitude() == magnitude) return number.value();
    return std::nullopt;
}

float LevelMagnitude::Apply(float baseValue, VariableMagnitude magnitude) const
{
    // `NotUse` is tested first because it is also the default kind of an entry, which a lookup
    // could find.
    return magnitude == VariableMagnitude::NotUse ? baseValue : baseValue * TryFind(magnitude).value_or(1.0f);
}

int LevelMagnitude::ApplyIntRound(int baseValue, VariableMagnitude magnitude) const
{
    // In the default rounding mode halves go to the even neighbour: 5 * 0.5 = 2.5 gives 2, and 7 *
    // 0.5 = 3.5 gives 4.
    return int(std::nearbyint(Apply(float(baseValue), magnitude)));
}

void LevelMagnitude::SetValue(VariableMagnitude magnitude, float value)
{
    for (VariableMagnitudeObject& number : _magnitudes)
        if (number.magnitude() == magnitude) return number.SetValue(value);
    Log::Info("Магнитуда " + TextOfKey(magnitude) + " не найдена. Значение записать не удалось");
}
