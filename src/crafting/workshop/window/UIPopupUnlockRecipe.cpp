/*
 * Fills a popup with an icon, a text and a background, lets it grow in, and shrinks it away again.
 * `Show` passes `Hide` to `CraftNews::HideLater` as a callback, which is how the popup goes
 * without a further call from outside. Both animations are unscaled, so they run on while the
 * game's time is slowed or stopped.
 */
#include "crafting/workshop/window/UIPopupUnlockRecipe.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "crafting/shared/CraftNews.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "ui/widgets/TapThrough.hpp"

DESCRIBE(UIPopupUnlockRecipe)
{
    FIELDS(_icon, _backgroundImage, _label, _backgrounds, _scenesCompleteCraftShow, _uiCraftTable);
    OPERATIONS(Hide);
}

void UIPopupUnlockRecipe::Show(const Ref<Sprite>& icon, float delay, bool waitInputToHide, bool greenBackground)
{
    constexpr float growTime = 0.25f;
    // A finished craft is dropped unless the active scene is in the list; a blueprint is announced
    // in any scene.
    if ((greenBackground && !IsNeedShowCompleteCraft()) || _uiCraftTable->IsShow()) return;

    // The popup stands beside the window: inside, it would be switched off together with the window.
    const SceneObject& window = _uiCraftTable->Owner();
    if (Owner().GetParent() != window.GetParent()) {
        Owner().SetParent(window.GetParent(), SceneObject::Keep::LocalPose);
        Owner().SetSiblingIndex(window.GetSiblingIndex() + 1);
    }
    // A shrink from an earlier `Hide` may still be running, and its `OnComplete` would switch off
    // the popup that is shown now.
    Tween::KillAllOf(Owner());
    Tween::Scale(Owner(), 1, growTime).From(0).Ease(OutBack).Unscaled();
    Owner().SetActive(true);
    Require<TapThrough>().SetEnabled(greenBackground); // he may find a blueprint far from the workshop

    _label->SetText(greenBackground
                        ? LocalizationConfig::GetLocalizationFromKey("craft_table_unlock_popup_craft",
                                                                     "craft\n<color=#00B3FF>COMPLETED!</color>")
                        : LocalizationConfig::GetLocalizationFromKey(
                              "craft_table_unlock_popup_blueprint", "new blueprint\n<color=#00B3FF>unlocked!</color>"));
    _icon->SetSprite(icon);
    // The flag serves as the index, false = 0 and true = 1, so the list needs both sprites.
    _backgroundImage->SetSprite(_backgrounds.at(greenBackground));
    CraftNews::HideLater(*this, delay, waitInputToHide, [this] { Hide(); });
}

void UIPopupUnlockRecipe::Hide()
{
    constexpr float shrinkTime = 0.1f;
    // Stops a growth that is not finished, or two tweens would pull at the same scale.
    Tween::KillAllOf(Owner());
    Tween::Scale(Owner(), 0, shrinkTime).Ease(Linear).Unscaled().OnComplete([this] { Owner().SetActive(false); });
}

bool UIPopupUnlockRecipe::IsNeedShowCompleteCraft() const
{
    return CraftViews::IsActiveSceneAmong(_scenesCompleteCraftShow);
}
