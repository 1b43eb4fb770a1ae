/*
 * Turns an item's tiers into icons, numbers and effects. Lookups of icons and numbers start at the
 * given tier and go down until one has a value. Effects are copied from the authored ones and then
 * given the numbers of the tier. `Import` and `Export` exchange those numbers with a table row.
 */
#include "items/equipment/EquipmentItem.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "items/effects/MagnitudeModifier.hpp"
#include "kernel/utilities/KeyText.hpp"

DESCRIBE(EquipmentItem::EquipmentTierData) { FIELDS(icon, _attachedTemplates, _levelMagntiude); }
DESCRIBE(EquipmentItem)
{
    FIELDS(_icon, _type, _viewSlotTag, _localizationKeyDisplayName, _IsSaveable, _disableEquipOnLoad, _collectEffects,
           _wearEffects, _magnitudeModificators, _tiers);
}

/// The numbers of one tier.
class EquipmentMagnitudeCalculator final : public IMagnitudeCalculator {
public:
    EquipmentMagnitudeCalculator(int level, const EquipmentItem& item) : _level(level), _item(item) {}
    float Calc(float baseValue, VariableMagnitude variableMagnitude) const override
    {
        // The tier's number is a factor: 1.5 turns a base value of 2 into 3. If no tier has the
        // number, the result is 0.
        return _item.GetMagnitude(_level, variableMagnitude) * baseValue;
    }

private:
    int _level;
    const EquipmentItem& _item;
};

const EquipmentItem::EquipmentTierData& EquipmentItem::GetEquipmentTierData(int level) const
{
    // With three tiers, level 5 gives tier 2 and level -1 gives tier 0. The inner `max` keeps the
    // upper bound from falling below 0, which `clamp` does not allow; an item without tiers then
    // makes `at` throw.
    return _tiers.at(std::clamp(level, 0, std::max(TiersCount() - 1, 0)));
}

Ref<Sprite> EquipmentItem::GetIcon(int level) const
{
    const Ref icon = FindInTiers<Ref<Sprite>>(level, [](const EquipmentTierData& tier) { return tier.icon; });
    if (!icon) Log::Info("Где, картинка?", this);
    return icon;
}

float EquipmentItem::GetMagnitude(int level, VariableMagnitude magnitude, bool useModificators) const
{
    // The first modificator for this magnitude decides the result, and the tiers are not searched
    // here.
    if (useModificators)
        for (const auto& modificator : _magnitudeModificators)
            if (modificator->variableMagnitude() == magnitude) return modificator->Calculate(level, this);
    // The optional lets a stored 0 count as found. With a plain float, `FindInTiers` would take 0
    // for missing and go on to a lower tier.
    const auto value = FindInTiers<std::optional<float>>(
        level, [=](const EquipmentTierData& tier) { return tier._levelMagntiude.TryFind(magnitude); });
    if (!value) Log::Warning("Не найдена магнитуда " + TextOfKey(magnitude), this);
    return value.value_or(0.0f);
}

GameplayEffects EquipmentItem::CreateEffects(const GameplayEffects& authored, int level) const
{
    // Works on copies, so the numbers of one tier do not end up in the authored effects that all
    // copies of the item share.
    GameplayEffects effects = GameplayEffect::Copy(authored, *this);
    // Also spares an item with neither effects nor tiers the lookup below, which would throw.
    if (effects.empty()) return effects;
    IMagnitudeApplication::ApplyAll(effects, GetEquipmentTierData(level)._levelMagntiude);
    // These effects get their numbers through `GetMagnitude`, so modificators and lower tiers
    // count. The calculator is a temporary: an effect must not keep it after the call.
    for (const auto& effect : effects)
        if (auto* const application = dynamic_cast<IMagnitudeApplicationWithCalculator*>(effect.get()))
            application->ApplyMagnitudes(EquipmentMagnitudeCalculator(level, *this));
    return effects;
}

void EquipmentItem::Import(const EquipmentItemTableRow& row)
{
    for (const LevelMagnitude& level : row.magnitudes) {
        // A bad index skips that level alone. Indexes count from 0 but are logged from 1: with
        // three tiers, index 3 is reported as 4.
        if (level.LevelIndex < 0 || level.LevelIndex >= TiersCount()) {
            Log::Error("Неверно указан индекс уровня [" + std::to_string(level.LevelIndex + 1) + "] для конфига " +
                       name + " при импорте!");
            continue;
        }
        for (const VariableMagnitudeObject& number : level.magnitudes())
            _tiers[level.LevelIndex]._levelMagntiude.SetValue(number.magnitude(), number.value());
    }
}

EquipmentItemTableRow EquipmentItem::Export() const
{
    // The tier index is written into the row's copy of the numbers, not into the item. `Import`
    // uses it to find the tier again.
    EquipmentItemTableRow row{name, {}};
    for (int tier = 0; tier < TiersCount(); ++tier)
        row.magnitudes.emplace_back(_tiers[tier]._levelMagntiude).LevelIndex = tier;
    return row;
}
