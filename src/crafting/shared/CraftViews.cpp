/*
 * Turns crafts and conditions into what tiles, texts and pictures show, and supplies the short
 * motions of the craft windows. Nothing is kept between calls. Products and ingredients share
 * `ShowCraftItem`; `ShowLock` takes its words from `GetLockText`, which chooses its form by
 * `NeedsPicture`. Two helpers at the end deal with the active scene and with the tracking of video
 * offers.
 */
#include "crafting/shared/CraftViews.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "crafting/shared/Craft.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/data/Scenes.hpp"
#include "items/elements/InventoryElement.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "save/scenes/SceneReference.hpp"
#include "sdk/MoravixSdk.hpp"
#include "ui/popups/CountIconPopup.hpp"
#include "ui/widgets/UIResourceSlot.hpp"
#include "upgrades/conditions/CheckUpgradePanelLevel.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include <algorithm>

// ---- Recipes

static void ShowCraftItem(UIResourceSlot& tile, InventoryElement& item, int count, Color color)
{
    tile.SetInfo({.key = item.name, .icon = item.DefaultIcon(), .count = count, .colorText = color, .item = &item},
                 /*useFormat*/ true);
}

void CraftViews::ShowProduct(UIResourceSlot& tile, const Craft& craft)
{
    ShowCraftItem(tile, craft.Product(), craft.ProductCount(), Color());
}

// Tile i shows ingredient i. With four tiles and two ingredients, the last two tiles are switched
// off; ingredients beyond the last tile are not shown.
void CraftViews::ShowIngredients(const std::vector<Ref<UIResourceSlot>>& tiles, const Craft& craft, Color enough,
                                 Color lacking)
{
    const InventoryCollection cost = craft.Cost();
    const Ref bag = Craft::Bag();
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        tiles[i]->Owner().SetActive(i < cost.GetSlots().size());
        if (i >= cost.GetSlots().size()) continue;
        const InventorySlot& needed = *cost.GetSlots()[i];
        // Without a bag the player holds nothing. Holding 3 of 5 gives the `lacking` color, 5 of 5
        // gives `enough`.
        const int held = bag ? bag->GetAmount(needed.element) : 0;
        ShowCraftItem(*tiles[i], *needed.element, needed.amount, held >= needed.amount ? enough : lacking);
        // Comes after `ShowCraftItem`, which sets the needed amount alone; this puts the held
        // amount beside it.
        tiles[i]->SetCountText(held, needed.amount, /*useFormat*/ true);
    }
}

bool CraftViews::NeedsPicture(const IUP_Condition& condition) { return condition.localizationKey() != "lvl"; }

std::string CraftViews::GetLockText(IUP_Condition& condition)
{
    // Conditions other than a level have their own wording. Below this line a sentence is built
    // from the word for upgrading, a name and the level.
    if (NeedsPicture(condition)) return UP_ResourceSlot::GetWords(condition);
    std::string name = condition.nameCondition();
    // Taken as `unsigned char` because `toupper` is undefined for negative values, which bytes
    // beyond ASCII can have.
    std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::toupper(letter); });
    if (const auto* const check = dynamic_cast<const CheckUpgradePanelLevel*>(&condition);
        check && check->upgradePanel())
        name = LocalizationConfig::GetLocalizationFromKey(check->upgradePanel()->Settings().labelLocalizationKey, name);

    const std::string level = condition.stringValue() + InvariantNumber::Write(condition.floatValue());
    return LocalizationConfig::GetLocalizationFromKey("upgrade_panel_button_upgrade", "UPGRADE") + " " + name + " " +
           LocalizationConfig::GetLocalizationFromKey("lvl", level);
}

void CraftViews::ShowLock(IUP_Condition& condition, Text& text, Image& picture)
{
    const Ref<Sprite> icon = condition.icon(); // "COMING SOON" has none
    text.SetText(GetLockText(condition));
    picture.SetSprite(icon);
    // Without an icon the picture is switched off, so no empty image is left beside the text.
    picture.Owner().SetActive(bool(icon));
}

std::string CraftViews::GetCounterText(const std::string& baseText, int busy, int slots)
{
    // With 1 busy of 3 slots the text ends in "1/3". No blank is added before the number, so it
    // has to come with the label.
    return LocalizationConfig::GetLocalizationFromKey("craft_table_counter_craft", baseText) + std::to_string(busy) +
           "/" + std::to_string(slots);
}

// ---- Motion

void CraftViews::ShowGain(CountIconPopup& popup, SceneObject& slot, Vector2 start, const Craft& craft)
{
    constexpr float duration = 0.75f, rise = 35;
    constexpr float countingTime = 0; // what comes into the bag is counted for itself
    // The popup is used again and again: a run that is still going must stop before it moves to
    // another slot.
    popup.ClearAllTweens();
    popup.Owner().SetParent(&slot);
    CountIconPopup::ResetCount(craft.Icon());
    // Set after the change of parent, since the position is relative to the parent.
    popup.Require<Element>().SetAnchoredPosition(start);
    popup.Owner().SetActive(true);
    popup.RunPopup(duration, {1, 1});
    popup.GetImage()->SetSprite(craft.Icon());
    popup.SetValue(float(craft.ProductCount()), craft.Icon(), countingTime);
    popup.SetAnimation(PopupAnimation::Up, rise);
}

void CraftViews::Bounce(SceneObject& object)
{
    constexpr float strength = 0.1f, duration = 0.4f;
    constexpr int swings = 3;
    Tween::KillAllOf(object);
    // A bounce that is cut short leaves an odd scale, and the next punch would start from it.
    object.SetLocalScale(Vector3::one);
    Tween::PunchScale(object, Vector3::one * strength, duration, swings);
}

Sequence CraftViews::Pulse(SceneObject& object, float period)
{
    constexpr float swell = 1.2f, growTime = 0.2f, shrinkTime = 0.1f;
    // A period of 1 gives 0.2 s of growth, 0.1 s of shrinking and 0.7 s of rest. A period below
    // 0.3 s has no rest and still takes 0.3 s. The sequence is built for one beat; repeating it is
    // up to the caller.
    return Sequence(object)
        .Append(Tween::Scale(object, swell, growTime).From(1).Ease(OutSine))
        .Append(Tween::Scale(object, 1, shrinkTime).Ease(Linear))
        .Wait(std::max(period - growTime - shrinkTime, 0.f));
}

void CraftViews::ShowTab(SceneObject& tab, SceneObject& content, bool isChosen, float contentHeight)
{
    constexpr float chosenScale = 1.2f, usualScale = 0.9f;
    tab.SetLocalScale(Vector3::one * (isChosen ? chosenScale : usualScale));
    Element& inner = content.Require<Element>();
    // `contentHeight` is used as the vertical position, whether the tab is chosen or not; x stays
    // as it was.
    inner.SetAnchoredPosition({inner.GetAnchoredPosition().x, contentHeight});
}

// ---- Around the windows

bool CraftViews::IsActiveSceneAmong(const std::vector<SceneReference>& scenes)
{
    const int active = Scenes::FindNumber(Scenes::GetActive());
    // A negative number means the active scene was not found. Without this test it could match a
    // listed scene that was not found either. An empty list gives false.
    return active >= 0 && std::ranges::any_of(scenes, [active](const SceneReference& scene) {
               return Scenes::FindNumber(scene.ScenePath()) == active;
           });
}

void CraftViews::TrackVideoOffer(const std::string& placement)
{
    // Offers are tracked only while the setting is exactly 1; with another value the call does
    // nothing.
    if (MoravixSdk::Get().GetConfigInt("disable_IAP") == 1) AdvertisingAdapter::TrackRewardedOffer(placement);
}
