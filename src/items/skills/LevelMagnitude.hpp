#pragma once
#include "items/skills/VariableMagnitude.hpp"
#include <optional>

/// One of the numbers in a `LevelMagnitude`, such as the damage.
class VariableMagnitudeObject {
public:
    DESCRIBED(VariableMagnitudeObject);
    VariableMagnitudeObject() = default;
    VariableMagnitudeObject(VariableMagnitude magnitude, float value) : _magnitude(magnitude), _value(value) {}

    VariableMagnitude magnitude() const { return _magnitude; }
    float value() const { return _value; }
    void SetMagnitude(VariableMagnitude magnitude) { _magnitude = magnitude; }
    void SetValue(float value) { _value = value; }

private:
    VariableMagnitude _magnitude = VariableMagnitude::NotUse;
    float _value = 0;
};

/// The numbers of one level of a skill, or of one tier of a tool.
class LevelMagnitude {
public:
    DESCRIBED(LevelMagnitude);
    using Numbers = std::vector<VariableMagnitudeObject>;
    int LevelIndex = 0; ///< used only in tables: the level or tier, from 0, to which these numbers belong

    const Numbers& magnitudes() const { return _magnitudes; }
    float Find(VariableMagnitude magnitude) const { return TryFind(magnitude).value_or(0.0f); }
    std::optional<float> TryFind(VariableMagnitude magnitude) const;
    /// Multiplies `baseValue` by the level's number for `magnitude`. Returns `baseValue` itself if the level has no
    /// such number.
    float Apply(float baseValue, VariableMagnitude magnitude) const;
    int ApplyIntRound(int baseValue, VariableMagnitude magnitude) const;
    /// Does nothing if the level has no number for `magnitude`.
    void SetValue(VariableMagnitude magnitude, float value);
    void SetArray(Numbers numbers) { _magnitudes = std::move(numbers); }

private:
    Numbers _magnitudes;
};
