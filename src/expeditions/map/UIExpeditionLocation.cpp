/*
 * Switches a place on the map between locked and unlocked, and shows or shrinks its parts as it
 * comes into view or leaves it. An instant unlock goes straight to SetState; an animated one first
 * flies the camera here in MoveToLocationUnlock, then continues in UnlockSequence, SetState and
 * PopIn. _isUnlock is set at the start of either way, so it can be true before the marker looks
 * unlocked. _isHide makes repeated calls of Show and Hide harmless to running animations.
 */
#include "expeditions/map/UIExpeditionLocation.hpp"
#include "camera/CameraHandler.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/render/OutlineEffect.hpp"
#include "expeditions/map/DragTransform.hpp"
#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/ExpeditionTutorialService.hpp"
#include "expeditions/map/indicators/OffscreenIndicatorUnit.hpp"
#include "expeditions/map/indicators/UIOffscreenIndicatorScreen.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/assets/Settings.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sounds/AudioManager.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "ui/widgets/AnimatedEdges.hpp"
#include "world/zones/ZoneGameplay.hpp"

DESCRIBE(UIExpeditionLocation::LocationState) { FIELDS(icon, icon2, parentState); }
DESCRIBE(UIExpeditionLocation)
{
    FIELDS(_isDisableComingSoon, _unlockStart, _showType, _locationType, _data, _zoneGameplay, _enterButtonLocalization,
           _outline, _enterButtonText, _labelObj, _labelText, _debugButton, _target, _tutorial, _content, _edges,
           _offscreenIndicatorUnit, _comingSoonState, _comingSoonStateText, _buttonTravel, _cameraPoint, _cameraRange,
           _lockState, _unlockState, _isUnlock, _sceneReference);
    OPERATIONS(ShowPopup, FlyHere);
}

// Seconds
static constexpr float markerPopTime = 0.25f;
static constexpr float contentFadeTime = 0.15f;

void UIExpeditionLocation::OnWake()
{
    _isUnlock |= _unlockStart; // already the first look at the map may begin here
    _expeditionMap3D = DiNodeExternal::Get<ExpeditionMap3d>();
    if (_data)
        _labelText->SetText(
            LocalizationConfig::GetLocalizationFromKey(_data->ExpeditionLocalizationKey(), _data->ExpeditionName()));
    _enterButtonText->SetText(_enterButtonLocalization.GetText());
}

void UIExpeditionLocation::OnFirstFrame()
{
    const Settings* const settings = Settings::GetSettings();
    _debugButton->onClick.Add(this, &UIExpeditionLocation::DebugClick);
    // Without settings the button stays hidden, as it does for the home marker.
    _debugButton->Owner().SetActive(settings && settings->isDebug && _locationType != LocationType::Home);
    DiNodeExternal::Get<UIExpedition>()->onScreenClose.Add(this, [this] { ShowTutorial(false); });

    _edges->SetVisible(false);
    _isUnlock ? Unlock(/*instant*/ true) : SetState(false, /*instant*/ true);
    // Begins hidden, because Show animates only a marker whose _isHide is set.
    Hide();
}

Ref<ExpeditionData> UIExpeditionLocation::Data() const { return _data; }

// ---- What its buttons call

void UIExpeditionLocation::ShowPopup()
{
    auto& hud = *DiNodeExternal::Get<UIExpedition>();
    switch (_showType) {
    case ShowType::ShowPopup:
        hud.ShowPopup(_data->ExpeditionScene(), *_data);
        break;
    case ShowType::EnterExpedition:
        hud.Popup().SetScene(_data->ExpeditionScene());
        hud.Popup().Land(/*spendEnergy*/ false, /*delay*/ 0);
        break;
    case ShowType::EnterHome:
        DiNodeExternal::Get<AsyncLoadScene>()->LoadScene("World_2");
        if (const Ref audio = AudioManager::Instance()) audio->SetMasterVolumeLow();
        break;
    }
    // The entry that MoveToLocationUnlock puts into the queue stays there until this point, unless
    // the marker is destroyed earlier.
    PopupQueueElement::Remove(_tag);
}

void UIExpeditionLocation::FlyHere()
{
    DragTransform& rig = _expeditionMap3D->Rig();
    // While movement is disabled the request is dropped, not kept for later.
    if (!rig.IsMoveDisabled()) rig.MoveTo(*_cameraPoint, /*instant*/ false);
}

void UIExpeditionLocation::DebugClick() { _isUnlock ? Lock() : Unlock(/*instant*/ true); }

// ---- The lock

void UIExpeditionLocation::Lock()
{
    _isUnlock = false;
    SetState(false, /*instant*/ true);
    // SetState opens the zone when unlocking but does not close it when locking, so that has to
    // happen here.
    CloseZone();
}

void UIExpeditionLocation::Unlock(bool instant, std::function<void()> callback)
{
    _isUnlock = true;
    if (instant) {
        SetState(true, /*instant*/ true);
        return SetComingSoonState();
    }
    _lockState.parentState->SetActive(false);
    // Without animation this only clears _isHide. The map's next calls of Show then return at once
    // and do not start a second animation over that of PopIn.
    Show(/*isAnimated*/ false);
    _edges->SetVisible(false);
    onMoveTo = std::move(callback);
    StartRoutine(MoveToLocationUnlock());
}

// Lets a flight that is already under way finish before it starts its own. The marker may be gone
// when the camera arrives, so the handle is tested before use.
Routine UIExpeditionLocation::MoveToLocationUnlock()
{
    PopupQueueElement::Add(_tag);
    while (_expeditionMap3D->Rig().IsFlying()) co_await NextFrame{};
    _expeditionMap3D->Rig().MoveTo(*_cameraPoint, /*instant*/ false, [self = Ref(this)] {
        if (self) self->UnlockSequence();
    });
}

void UIExpeditionLocation::UnlockSequence()
{
    constexpr float delayBeforeControl = 0.2f; // seconds
    _expeditionMap3D->FadeLocations(false);
    UISounds::Instance().PlayUnblockingMapAreaSound();
    SetState(true, /*instant*/ false);
    Tween::Call(*this, delayBeforeControl, [this] {
        // If the tutorial locks input, the indicators, the movement of the map and the coming-soon
        // notice are all left as they are.
        if (DiNodeExternal::Get<ExpeditionTutorialService>()->Preset().lockInput) return;
        UIManager::GetModule<UIOffscreenIndicatorScreen>()->SetVisible(true);
        _expeditionMap3D->Rig().SetDisableMove(false);
        SetComingSoonState();
    });
    // Runs on arrival, before the 0.2 seconds above have passed.
    if (onMoveTo) onMoveTo();
}

// Sets everything that differs between the two looks. The locked branch returns early; the
// unlocked one either hands over to PopIn or puts all parts at full size at once.
void UIExpeditionLocation::SetState(bool isUnlock, bool instant)
{
    constexpr float lockedMarkerScale = 0.5f;
    const LocationState& look = isUnlock ? _unlockState : _lockState;
    _lockState.parentState->SetActive(!isUnlock);
    _unlockState.parentState->SetActive(isUnlock);
    _offscreenIndicatorUnit->SetIcon(look.icon, look.icon2);
    // A locked marker keeps its border at this zero scale. An unlocked one gets it back from PopIn
    // or from the loop at the end.
    _edges->Owner().SetLocalScale({});
    _labelObj->SetActive(isUnlock);
    if (!isUnlock) {
        _target->SetSprite(look.icon);
        return _target->Owner().SetLocalScale(Vector3::one * lockedMarkerScale);
    }

    Tween::Scale(*_labelObj, 1, contentFadeTime).From(0).Ease(Linear);
    _edges->SetVisible(true);
    if (!instant) return PopIn();
    OpenZone();
    _target->SetSprite(look.icon);
    for (SceneObject* part : {&_edges->Owner(), &_target->Owner(), &*look.parentState})
        part->SetLocalScale(Vector3::one);
}

void UIExpeditionLocation::PopIn()
{
    constexpr float firstScale = 0.75f;
    constexpr float pictureDelay = 0.075f, edgesDelay = 0.7f, stateDelay = 1; // seconds
    Tween::Scale(_target->Owner(), 1, markerPopTime).From(firstScale).Ease(OutBack);
    Tween::Call(*this, pictureDelay, [this] {
        _target->SetSprite(_unlockState.icon);
        OpenZone();
    });
    Tween::Scale(_edges->Owner(), 1, markerPopTime).From(0).Ease(OutBack).Delay(edgesDelay);
    Tween::Scale(*_unlockState.parentState, 1, markerPopTime).From(0).Ease(OutBack).Delay(stateDelay);
}

void UIExpeditionLocation::SetComingSoonState()
{
    // The notice replaces the travel button if entry is disabled or the data says that the place
    // is not available. A place without data, such as home, keeps its button.
    if (_isDisableComingSoon || !_data || (!_data->IsDisableEnter && _data->IsAvailableToEnter())) return;
    _comingSoonState->SetActive(true);
    _buttonTravel->SetActive(false);
    const std::string& key = _data->EnterLocalizationKey;
    // A place without a key of its own uses the general one; DisableEnterText is handed over along
    // with either.
    _comingSoonStateText->SetText(
        LocalizationConfig::GetLocalizationFromKey(key.empty() ? "quest_coming_soon" : key, _data->DisableEnterText));
}

void UIExpeditionLocation::OpenZone()
{
    // An unlock can be repeated, for example by the debug button, so a zone that is already open
    // is left alone.
    if (_zoneGameplay && !_zoneGameplay->IsOpen()) _zoneGameplay->Open();
}

void UIExpeditionLocation::CloseZone()
{
    if (!_zoneGameplay || !_zoneGameplay->IsOpen()) return;
    _edges->SetVisible(false);
    _zoneGameplay->Close();
}

// ---- Being seen

bool UIExpeditionLocation::InCamera() const
{
    // Only the marker's own position counts, not the size of its parts.
    const Camera* const camera = CameraHandler::GetInstance().mainCamera.Get();
    return CameraExtensions::IsVectorInCameraViewRange(Owner().GetPosition(), camera, _cameraRange);
}

// The parts that Show and Hide scale together. The icon in _target is not among them, so it keeps
// its size when the marker is hidden.
std::array<SceneObject*, 3> UIExpeditionLocation::Decorations() const
{
    return {&*_lockState.parentState, &*_unlockState.parentState, &_edges->Owner()};
}

void UIExpeditionLocation::Show(bool isAnimated)
{
    // The flag is cleared even if no animation is wanted. While it is clear, calls in later frames
    // end here.
    if (!std::exchange(_isHide, false) || !isAnimated) return;
    for (SceneObject* part : Decorations()) {
        // A shrinking that Hide has just begun would otherwise work against the growth.
        Tween::KillAllOf(*part);
        Tween::Scale(*part, 1, markerPopTime).From(0).Ease(OutBack);
    }
    UISounds::Instance().PlayMapLocationEdgesAppearSound();
    if (_outline) _outline->SetEnabled(true);
}

void UIExpeditionLocation::Hide()
{
    constexpr float vanishTime = 0.1f; // seconds
    // Only the first call after a Show shrinks the parts; a repeated one would start again from
    // full size and make them flicker.
    if (std::exchange(_isHide, true)) return;
    for (SceneObject* part : Decorations()) {
        Tween::KillAllOf(*part);
        Tween::Scale(*part, 0, vanishTime).From(1).Ease(Linear);
    }
    if (_outline) _outline->SetEnabled(false);
}

void UIExpeditionLocation::SetFadeContent(bool isFade)
{
    Tween::KillAllOf(*_content);
    // Vanishes at once but comes back over 0.15 seconds. Touches are switched without delay in
    // both directions.
    if (isFade)
        _content->SetAlpha(0);
    else
        Tween::Alpha(*_content, 1, contentFadeTime).Ease(Linear);
    _content->SetInteractive(!isFade);
    _content->SetBlocksTouches(!isFade);
    _edges->Owner().SetActive(!isFade);
}
