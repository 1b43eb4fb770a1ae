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

/// The marker of one place on the world map: a padlock while the place is locked, then its name, border and travel
/// button.
class UIExpeditionLocation final : public Component {
public:
    DESCRIBED(UIExpeditionLocation);
    /// What the travel button does.
    enum class ShowType : int {
        ShowPopup,
        EnterExpedition, ///< travels at once, without paying energy
        EnterHome
    };
    /// How the marker looks in one of its two states: locked or unlocked.
    struct LocationState {
        Ref<Sprite> icon, icon2; ///< `icon2` is shown only at the edge of the screen, and may be missing
        Ref<SceneObject> parentState;
        DESCRIBED(LocationState);
    };

    // ---- What its buttons call
    void ShowPopup();
    void FlyHere();
    void DebugClick();

    // ---- The lock
    bool IsUnlock() const { return _isUnlock; }
    /// With `instant`, the marker changes at once, and `callback` is never called. Otherwise the camera flies here
    /// first, and `callback` is called on arrival.
    void Unlock(bool instant, std::function<void()> callback = {});
    /// Marks the place as unlocked, but does not change its look yet.
    void SetUnlockValue() { _isUnlock = true; }
    void Lock();

    // ---- Being seen
    bool InCamera() const;
    /// Shows the marker's parts. The map calls this in each frame while the marker is in view.
    void Show(bool isAnimated);
    void Hide();
    /// Hides the marker's parts while something else needs the player's attention.
    void SetFadeContent(bool isFade);
    void ShowTutorial(bool enable) { _tutorial->SetActive(enable); }

    LocationType GetLocationType() const { return _locationType; }
    Ref<ExpeditionData> Data() const; ///< none if this place is home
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
    bool _unlockStart = false; ///< the place is open from the start, as with `_isUnlock`
    ShowType _showType = ShowType::ShowPopup;
    LocationType _locationType = LocationType::Home;
    Ref<ExpeditionData> _data;
    Ref<ZoneGameplay> _zoneGameplay; ///< the shade over the locked land; may be missing
    LocalizationString _enterButtonLocalization;
    Ref<OutlineEffect> _outline; ///< may be missing
    Ref<Text> _enterButtonText, _labelText, _comingSoonStateText;
    Ref<SceneObject> _labelObj, _tutorial, _comingSoonState, _buttonTravel, _cameraPoint;
    Ref<Button> _debugButton;
    Ref<Image> _target; ///< shows the icon of the marker
    Ref<Group> _content;
    Ref<AnimatedEdges> _edges;
    Ref<OffscreenIndicatorUnit> _offscreenIndicatorUnit;
    CameraExtensions::CameraRange _cameraRange; ///< a marker in these margins of the screen counts as out of view
    LocationState _lockState, _unlockState;
    bool _isUnlock = false;
    SceneReference _sceneReference; ///< the scene of this place; quests that go on there lead to this marker

    bool _isHide = false;
    /// What `Unlock` was asked to call when the camera has arrived here; may be empty.
    std::function<void()> onMoveTo;
    Ref<ExpeditionMap3d> _expeditionMap3D;
    PopupQueueElementTag _tag{"Unlock new scene tutorial"};
};
ENUM_NAMES(UIExpeditionLocation::ShowType, ShowPopup, EnterExpedition, EnterHome)
