/*
 * Replays saved levels, builds panel rows for a stockpile, and offers small helpers for titles and
 * animation. Nothing is stored here: what changes belongs to the panel, the cargo or the object
 * passed in.
 */
#include "buildings/Levels.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/time/Sequence.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

void Levels::Restore(UpgradePanel& panel, const UpgradeRecipe& recipe, int savedLevel,
                     const std::function<void()>& raise)
{
    // A save may name more levels than the recipe now has: 7 saved with 5 slots restores 5. At 0
    // or below, the panel is not touched.
    const int level = std::min(savedLevel, int(recipe.Slots().size()));
    if (level < 1) return;
    // Has to live until the function ends, so that it spans each `raise` and the panel's update.
    const LevelReplay replay;
    for (int i = 0; i < level; ++i) raise();
    panel.SetLevel(level, false, true);
}

IUP_AdditionalInfo::AdditionalInfo Levels::RoomOf(Ref<ResourcesCargo> cargo, std::string key, Ref<Sprite> icon)
{
    IUP_AdditionalInfo::AdditionalInfo row;
    row.uniqueKey = std::move(key);
    row.icon = icon;
    // Both functions ask the cargo when called, so the row follows a level-up without being
    // rebuilt.
    row.onGetCurrentValue = [cargo] { return cargo->Config()->LevelValue(); };
    row.onGetNextValue = [cargo] { return At(cargo->Config()->LevelsList(), cargo->Config()->Level() + 1); };
    return row;
}

IUP_AdditionalInfo::AdditionalInfo Levels::MaxOf(Ref<ResourcesCargo> cargo, std::string key, Ref<Sprite> icon)
{
    IUP_AdditionalInfo::AdditionalInfo row = RoomOf(cargo, std::move(key), icon);
    row.label = "max:";
    row.labelLocalizationKey = "upgrade_panel_info_max";
    return row;
}

std::string Levels::Translate(const std::string& key, const std::string& english, int level)
{
    std::string text = LocalizationConfig::GetLocalizationFromKey(key, english, nullptr, true);
    // Only the first "{0}" is replaced: "Level {0}" with 3 gives "Level 3". A text without it
    // stays whole.
    if (const std::size_t gap = text.find("{0}"); gap != text.npos) text.replace(gap, 3, std::to_string(level));
    return text;
}

void Levels::Pulse(SceneObject& object)
{
    constexpr float eachWay = 0.25f;
    Tween::KillAllOf(object);
    // A pulse cut short leaves the object partly shrunk, so each one starts again from full size.
    object.SetLocalScale(Vector3::one);
    Sequence(object)
        .Append(Tween::Scale(object, 0, eachWay).Ease(InBack))
        .Append(Tween::Scale(object, 1, eachWay).Ease(OutBack));
}
