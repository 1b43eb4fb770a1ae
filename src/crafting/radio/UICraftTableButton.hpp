#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "save/scenes/SceneReference.hpp"

class Button;
class DoMoveBezierAnchoredConfig;
class Element;
class Image;
class Sprite;

/// Opens the list of all places to craft at. It is hidden until the game enables it, and stays so in scenes that it
/// does not list. It stands on an object that stays on, above the button; the locator knows it.
class UICraftTableButton final : public Component, public ISaveable {
public:
    DESCRIBED(UICraftTableButton);
    static constexpr int order = 1; ///< the places have registered by then

    struct SaveData {
        bool isEnable = false;
        DESCRIBED(SaveData);
    };

    /// Without `updateState` only the saves know it for now.
    void SetEnable(bool enable, bool useAnimation, bool updateState, bool useTutorial);
    /// A hand points at it and, after the next press, at the place with this key.
    void SetTutorialState(bool isEnabled, const std::string& targetPanelKey);
    void SetInteractableButton(bool interactable);
    void Show(); ///< its press

    // How it arrives: its icon flies from the world to the middle of the screen, waits there, and flies on.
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
    Ref<SceneObject> _tutorial;       ///< the hand
    Ref<SceneObject> _pointAnimation; ///< something waits for him at one of the places
    std::vector<SceneReference> _scenesActivate;
    Ref<Element> _startPoint, _endPoint;
    Ref<Sprite> _flySprite;
    Ref<DoMoveBezierAnchoredConfig> _startFlyConfig, _endFlyConfig;

    bool _isEnable = false, _isTutorialEnabled = false;
    std::string _tutorialTargetPanelKey;
    Ref<Image> _cacheImage; ///< waits in the middle
};
