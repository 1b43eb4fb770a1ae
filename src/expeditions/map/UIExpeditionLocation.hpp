#pragma once
#include "config/localization/LocalizationString.hpp"
#include "expeditions/LocationType.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "save/scenes/SceneReference.hpp"

class AnimatedEdges;
class Button;
class ExpeditionData;
class ExpeditionMap3d;
class Group;
class Image;
class OffscreenIndicatorUnit;
class OutlineEffect;
class Sprite;
class Text;
class ZoneGameplay;

/// The marker of one place on the world map: a padlock over dark land, or its name, border and travel button.
class UIExpeditionLocation final : public Component {
public:
    DESCRIBED(UIExpeditionLocation);
    /// What the travel button does.
    enum class ShowType : int {
        ShowPopup,
        EnterExpedition, ///< at once, and for nothing
        EnterHome
    };
    /// The locked or the unlocked look.
    struct LocationState {
        Ref<Sprite> icon, icon2; ///< also of its indicator; the second may be missing
        Ref<SceneObject> parentState;
        DESCRIBED(LocationState);
    };

    // ---- What its buttons call
    void ShowPopup();
    void FlyHere();
    void DebugClick();

    // ---- The lock
    bool IsUnlock() const { return _isUnlock; }
    /// Unless `instant`, the camera flies here first, and `callback` comes when the show begins.
    void Unlock(bool instant, std::function<void()> callback = {});
    /// Lets it count as unlocked, though it does not look it yet.
    void SetUnlockValue() { _isUnlock = true; }
    void Lock();

    // ---- Being seen
    bool InCamera() const;
    /// Shows its look and its border. The map calls this in each frame.
    void Show(bool isAnimated);
    void Hide();
    /// Fades all that it shows, for as long as something else has the player's attention.
    void SetFadeContent(bool isFade);
    void ShowTutorial(bool enable) { _tutorial->SetActive(enable); }

    LocationType GetLocationType() const { return _locationType; }
    ExpeditionData* Data() const; ///< home has none
    const SceneReference& Scene() const { return _sceneReference; }
    SceneObject& CameraPoint() const { return *_cameraPoint; }

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnDestroyed() override { PopupQueueElement::Remove(_tag); }

private:
    Routine MoveToLocationUnlock();
    void UnlockSequence();
    void SetState(bool isUnlock, bool instant);
    void PopIn();
    void SetComingSoonState();
    void OpenZone();
    void CloseZone();
    std::array<SceneObject*, 3> Decorations() const;

    bool _isDisableComingSoon = false;
    bool _unlockStart = false;
    ShowType _showType = ShowType::ShowPopup;
    LocationType _locationType = LocationType::Home;
    Ref<ExpeditionData> _data;
    Ref<ZoneGameplay> _zoneGameplay; ///< the shade over its land; may be missing
    LocalizationString _enterButtonLocalization;
    Ref<OutlineEffect> _outline; ///< may be missing
    Ref<Text> _enterButtonText, _labelText, _comingSoonStateText;
    Ref<SceneObject> _labelObj, _tutorial, _comingSoonState, _buttonTravel, _cameraPoint;
    Ref<Button> _debugButton;
    Ref<Image> _target; ///< shows the icon
    Ref<Group> _content;
    Ref<AnimatedEdges> _edges;
    Ref<OffscreenIndicatorUnit> _offscreenIndicatorUnit;
    CameraExtensions::CameraRange _cameraRange; ///< margins of the screen in which it does not count as seen
    LocationState _lockState, _unlockState;
    bool _isUnlock = false;
    SceneReference _sceneReference; ///< whose quests lead here

    bool _isHide = false;
    std::function<void()> onMoveTo; ///< the camera has come for its unlocking; may be empty
    Ref<ExpeditionMap3d> _expeditionMap3D;
    PopupQueueElementTag _tag{"Unlock new scene tutorial"};
};
ENUM_NAMES(UIExpeditionLocation::ShowType, ShowPopup, EnterExpedition, EnterHome)
