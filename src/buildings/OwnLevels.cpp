/*
 * Supplies panel rows, titles, a busy test and a pulse for buildings that have a second upgrade
 * panel. The functions keep no state; a row holds on to its cargo and reads the level from it
 * whenever the panel asks.
 */
#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/time/Sequence.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

IUP_AdditionalInfo::AdditionalInfo OwnLevels::RoomOf(Ref<ResourcesCargo> cargo, std::string key, Ref<Sprite> icon)
{
    IUP_AdditionalInfo::AdditionalInfo row;
    row.uniqueKey = std::move(key);
    row.icon = icon;
    row.onGetCurrentValue = [cargo] { return cargo->Config()->LevelValue(); };
    // The level is read at the call, not when the row is made: at level 2 this asks for entry 3,
    // after the next level-up for entry 4.
    row.onGetNextValue = [cargo] { return AtLevel(cargo->Config()->LevelsList(), cargo->Config()->Level() + 1); };
    return row;
}

IUP_AdditionalInfo::AdditionalInfo OwnLevels::MaxOf(Ref<ResourcesCargo> cargo, std::string key, Ref<Sprite> icon)
{
    IUP_AdditionalInfo::AdditionalInfo row = RoomOf(cargo, std::move(key), icon);
    row.label = "max:";
    row.labelLocalizationKey = "upgrade_panel_info_max";
    return row;
}

std::string OwnLevels::Translate(const std::string& key, const std::string& english, int level)
{
    std::string text = LocalizationConfig::GetLocalizationFromKey(key, english, nullptr, true);
    // Callers that leave out `level` need a text without "{0}", or the title shows 0.
    if (const std::size_t gap = text.find("{0}"); gap != text.npos) text.replace(gap, 3, std::to_string(level));
    return text;
}

bool OwnLevels::IsAtWork(const Building& place, const UpgradePanel& own)
{
    // Once the second panel has sold its last level, the answer is false, whatever the building's
    // own panel does. Before that, either panel being busy is enough.
    return !own.IsMaxLevel() && (own.IsProcessUpdate() || place.upgradePanel()->IsProcessUpdate());
}

void OwnLevels::Pulse(SceneObject& object)
{
    constexpr float eachWay = 0.25f;
    // Stops all tweens of the object, not just an earlier pulse. The whole pulse takes half a
    // second.
    Tween::KillAllOf(object);
    object.SetLocalScale(Vector3::one);
    Sequence(object)
        .Append(Tween::Scale(object, 0, eachWay).Ease(InBack))
        .Append(Tween::Scale(object, 1, eachWay).Ease(OutBack));
}
