/*
 * Holds a flag that other code sets by key, through a registry that maps each key to one
 * condition. `OnInit` clears the flag and enters the condition, so `SetDone` has to come after it:
 * an earlier call finds nothing to fulfil and only logs an error.
 */
#include "upgrades/conditions/CustomCondition.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/UpgradePanelFinder.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <map>

DESCRIBE(CustomCondition)
{
    FIELDS(_linkObjSMH, _showLast, _uniqueKey, _description, _tooltip, _tooltipLocalizationKey, _localizationKey,
           _icon);
}

/// The conditions of one scene, by their keys.
struct CustomCondition::CustomConditions final : Object {
    std::map<std::string, Ref<CustomCondition>> byKey;
};

void CustomCondition::OnInit()
{
    _isDone = false;
    // Leaves before the registration, so `SetDone` cannot reach a condition without a key.
    if (_uniqueKey.empty())
        return Log::Warning("Ключ CustomCondition = empty!, " + TextOfKey(_linkObjSMH), linkObject().Get());
    // A reference into the map: a new key starts as an empty entry, which the next line fills. An
    // entry already taken is left alone, so a duplicate key does not displace its first holder.
    Ref<CustomCondition>& registered = DiNodeExternal::CreateOrGet<CustomConditions>().byKey[_uniqueKey];
    if (!registered) registered = this;
}

Ref<Object> CustomCondition::linkObject() const
{
    if (_linkObjSMH == UPEnumType::None) return nullptr;
    const auto panels = UpgradePanelFinder::GetPanels(_linkObjSMH);
    return panels.empty() ? nullptr : panels.front();
}

void CustomCondition::SetDone(const std::string& uniqueKey)
{
    // An unknown key leaves an empty entry behind, which `OnInit` later fills as if it had not
    // been there.
    const Ref<CustomCondition> registered = DiNodeExternal::CreateOrGet<CustomConditions>().byKey[uniqueKey];
    if (!registered) return Log::Error("CustomCondition не найден для выставления isDone!, " + uniqueKey);
    registered->_isDone = true;
}

// The argument is not read, so each preset value writes the same fields. `_isDone` keeps its
// state.
void CustomCondition::SetPreset(TypePreset)
{
    _linkObjSMH = UPEnumType::None;
    _showLast = true;
    _uniqueKey = _description = _localizationKey = "";
    _tooltip = "COMING SOON";
    _tooltipLocalizationKey = "quest_coming_soon";
    _icon = nullptr;
}

std::string CustomCondition::Tooltip() const { return Localized(_tooltipLocalizationKey, _tooltip); }
