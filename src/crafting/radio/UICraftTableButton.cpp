/*
 * Keeps the craft button's saved state, decides where it is visible, and opens the radio window.
 * `OnWake` loads and subscribes, then `OnFirstFrame` applies the result to the scene. The two
 * marks are worked out anew from the models of the places whenever a place or the upgrade panels
 * report a change. A tutorial target waits here until the press that hands it to the window.
 */
#include "crafting/radio/UICraftTableButton.hpp"
#include "camera/CameraHandler.hpp"
#include "crafting/radio/RadioSlotModel.hpp"
#include "crafting/radio/RadioWindow.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/shared/ShopObjectsService.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/canvas/UIUtilities.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveableExtension.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/motion/DoMoveBezierAnchoredConfig.hpp"
#include "upgrades/UpgradePanelInfos.hpp"
#include <algorithm>

DESCRIBE(UICraftTableButton::SaveData) { FIELDS(isEnable); }
DESCRIBE(UICraftTableButton)
{
    FIELDS(_enableOnStart, _button, _tutorial, _pointAnimation, _readyMark, _scenesActivate, _startPoint, _endPoint,
           _flySprite, _startFlyConfig, _endFlyConfig);
    OPERATIONS(Show, SetInteractableButton);
}

static std::vector<IShopObject*> GetCraftingPlaces()
{
    // Without a registry the list is empty, so callers can loop without a check.
    const auto* const registry = DiNodeExternal::TryGet<ShopObjectsService>();
    return registry ? registry->GetCollection() : std::vector<IShopObject*>();
}

// ---- Start

void UICraftTableButton::OnWake()
{
    SaveableExtension::SetKey(*this, "ui_craft_table_button");
    SaveData saved; // now, since a quest step may enable it before its first frame
    SaveableExtension::LoadData(*this, saved);
    _isEnable = saved.isEnable;

    _button->onClick.Add(this, &UICraftTableButton::Show);
    if (auto* const panels = DiNodeExternal::TryGet<UpgradePanelInfos>()) {
        panels->onLoad.Add(this, &UICraftTableButton::UpdateEnablePointAnimation);
        panels->onSetData.Add(this, &UICraftTableButton::UpdateEnablePointAnimation);
    }
    // The list is read once here, so a place that registers later is not listened to.
    for (IShopObject* place : GetCraftingPlaces())
        place->OnUpdate.Add(this, &UICraftTableButton::UpdateEnablePointAnimation);
}

void UICraftTableButton::OnFirstFrame()
{
    // `_enableOnStart` can only add to the saved state: a button enabled in the save stays enabled
    // when the flag is false.
    _isEnable = _isEnable || _enableOnStart;
    UpdateState();
    UpdateEnablePointAnimation();
}

std::string UICraftTableButton::Save() { return WriteRecord(SaveData{_isEnable}); }

// ---- What it shows

void UICraftTableButton::SetEnable(bool enable, bool useAnimation, bool updateState, bool useTutorial)
{
    _isEnable = enable;
    // Must precede the animation, because `UpdateState` kills tweens and resets the scale. When
    // the button is to shrink away, the update waits for the end of that animation; done here, it
    // would switch the button off before anything is seen.
    if (updateState && (enable || !useAnimation)) UpdateState();
    if (useAnimation) PlaySetEnableAnimation(enable);
    SetTutorialState(useTutorial, {});
}

void UICraftTableButton::UpdateState()
{
    Tween::KillAllOf(_button->Owner());
    // A finished shrink leaves the scale at 0, so without this the button would be active but
    // invisible. The tweens are killed first, or they would overwrite the value.
    _button->Owner().SetLocalScale(Vector3::one);
    _button->Owner().SetActive(_isEnable && CraftViews::IsActiveSceneAmong(_scenesActivate));
}

void UICraftTableButton::PlaySetEnableAnimation(bool enable)
{
    constexpr float growTime = 0.15f, shrinkTime = 0.1f;
    SceneObject& button = _button->Owner();
    Tween::KillAllOf(button);
    if (enable)
        Tween::Scale(button, 1, growTime).From(0).Ease(OutBack);
    else
        Tween::Scale(button, 0, shrinkTime).From(1).Ease(Linear).EndWith(*this).OnComplete([this] { UpdateState(); });
}

void UICraftTableButton::SetTutorialState(bool isEnabled, const std::string& targetPanelKey)
{
    _isTutorialEnabled = isEnabled;
    _tutorialTargetPanelKey = targetPanelKey;
    _tutorial->SetActive(isEnabled);
}

void UICraftTableButton::SetInteractableButton(bool interactable) { _button->SetInteractive(interactable); }

void UICraftTableButton::UpdateEnablePointAnimation()
{
    // The pointer to member lets one search serve both marks. One unlocked place with the flag set
    // is enough; locked places don't count.
    const auto isAnywhere = [](bool RadioSlotModel::* news) {
        return std::ranges::any_of(GetCraftingPlaces(), [news](IShopObject* place) {
            return place->IsUnlock() && place->GetRadioSlotModel().*news;
        });
    };
    _pointAnimation->SetActive(isAnywhere(&RadioSlotModel::EnablePointAnimation));
    _readyMark->SetActive(isAnywhere(&RadioSlotModel::HasProduct));
}

// ---- Its press

void UICraftTableButton::Show()
{
    const Ref loader = DiNodeExternal::Get<UIElementLoader>();
    // The window is still there, and has only stepped aside.
    if (!loader || loader->FindInstanced<RadioWindow>()) return;

    RadioModel model;
    // The window gets the places' own models, not copies. Locked places go along too, and the view
    // model leaves out their rows.
    for (IShopObject* place : GetCraftingPlaces()) model.Models.push_back(&place->GetRadioSlotModel());
    // Loaded hidden, since `ShowWindow` fills the list before it shows it.
    RadioWindow& window = *loader->Load<RadioWindow>({}, /*show*/ false);
    window.ShowWindow(std::move(model));
    window.Owner().SetSiblingIndex(0);
    // What the player does in the window can change the marks.
    window.onScreenClose.Add(this, &UICraftTableButton::UpdateEnablePointAnimation);

    // Has to follow `ShowWindow`: the key is looked up among the rows built there.
    if (_isTutorialEnabled) window.SetTutorialState(true, _tutorialTargetPanelKey);
    // The target is spent with this press; the next one opens the list without a hand.
    SetTutorialState(false, {});
}

// ---- How it arrives

void UICraftTableButton::MoveIconToCenter(Vector3 worldPosition, std::function<void()> callback)
{
    const Camera& camera = *CameraHandler::GetInstance().mainCamera;
    // Converted within the parent of `_startPoint`, as an anchored position is relative to the
    // parent.
    _startPoint->SetAnchoredPosition(UIUtilities::WorldToCanvasPoint(*_startPoint->GetParent(), worldPosition, camera));
    // The image stays on after the flight and is remembered, so that `MoveIconToButton` can hide
    // it.
    _cacheImage = &_startFlyConfig->RunAnimation(*_startPoint, *_endPoint, _flySprite,
                                                 /*disableOnComplete*/ false, std::move(callback));
}

void UICraftTableButton::MoveIconToButton(std::function<void()> callback)
{
    // Also works if no icon is waiting. The second flight starts at `_endPoint`, where the first
    // one ended, so the new image takes over in the same spot.
    if (const Ref<Image> waiting = std::exchange(_cacheImage, {})) waiting->Owner().SetActive(false);
    _endFlyConfig->RunAnimation(*_endPoint, _button->GetElement(), _flySprite, /*disableOnComplete*/ true,
                                std::move(callback));
}
