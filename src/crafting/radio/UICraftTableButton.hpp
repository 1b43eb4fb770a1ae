#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "save/scenes/SceneReference.hpp"

class Button;
class DoMoveBezierAnchoredConfig;
class Element;
class Image;
class Sprite;

/// Shows the button that opens the list of all places to craft at. The button appears once it is enabled, and only in
/// the scenes of `_scenesActivate`. This component stands on a parent of the button, which is switched off at times.
/// Found through `DiNodeExternal`.
class UICraftTableButton final : public Component, public ISaveable {
public:
    DESCRIBED(UICraftTableButton);
    static constexpr int order = 1; ///< wakes after the places to craft at, which register themselves

    struct SaveData {
        bool isEnable = false;
        DESCRIBED(SaveData);
    };

    /// Without `updateState` the button does not change until the next scene.
    void SetEnable(bool enable, bool useAnimation, bool updateState, bool useTutorial);
    /// Lets a hand point at the button and, after the next press, at the place with this key.
    void SetTutorialState(bool isEnabled, const std::string& targetPanelKey);
    void SetInteractableButton(bool interactable);
    void Show(); ///< opens the list, like a press of the button

    // How the button arrives: its icon flies from the world to the middle of the screen, waits there, and flies on to
    // its place.
    void MoveIconToCenter(Vector3 worldPosition, std::function<void()> callback);
    void MoveIconToButton(std::function<void()> callback);

    std::string Save() override;
    SaveableKeySource Source() const override { return SaveableKeySource::ExternalSave; }

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void UpdateState();
    void PlaySetEnableAnimation(bool enable);
    void UpdateEnablePointAnimation();

    bool _enableOnStart = false;
    Ref<Button> _button;
    Ref<SceneObject> _tutorial;       ///< the hand that points at the button
    Ref<SceneObject> _pointAnimation; ///< shows that something is new at one of the places
    Ref<SceneObject> _readyMark;      ///< lies on that, and shows that something waits for the player at one of them
    std::vector<SceneReference> _scenesActivate;
    Ref<Element> _startPoint, _endPoint;
    Ref<Sprite> _flySprite;
    Ref<DoMoveBezierAnchoredConfig> _startFlyConfig, _endFlyConfig;

    bool _isEnable = false, _isTutorialEnabled = false;
    std::string _tutorialTargetPanelKey;
    Ref<Image> _cacheImage; ///< the icon while it waits in the middle of the screen
};
