#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "kernel/animation/AnimationEventBar.hpp"
#include "ui/popups/LockMessage.hpp"

class Collider;
class Sprite;

/// An obstacle that only quests and cutscenes can break. While the player stands in the trigger on the same object, a
/// message can tell him why he cannot pass. Saves nothing: its quest must break it again at each start of the game.
class AnimatedBreakableObstacle final : public Component, public ITriggerListener {
public:
    DESCRIBED(AnimatedBreakableObstacle);
    struct FxSettings {
        std::string name; ///< name of an effect in the scene
        std::vector<Ref<SceneObject>> points;
        float scale = 1;
        DESCRIBED(FxSettings);
    };
    Event<> onLockMsgShow;

    void BreakObstacle(bool insta);
    void SetUseLockMessage(bool useLockMessage) { _useLockMessage = useLockMessage; }
    bool IsBreaked() const { return _isBreaked; }

    // Called by the animation of the fall
    void PlayFX(int id);
    void PlayCameraShake(float strength);

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerStay(Collider& other) override;

private:
    bool Refuses(const Collider& other) const;
    void ShowLockMessage(Vector3 position);

    /// Names of animator states: the fall, and the broken obstacle.
    std::string _breakAnimation = "break", _breakedAnimation = "breaked";
    Ref<Animator> _animator;
    Ref<Collider> _collider;
    Ref<SceneObject> _soundTrigger; ///< switched on by the first `PlayFX`; may be missing
    float _killSoundDelay = 1;      ///< seconds from the start of the fall until the sound is removed
    bool _disableOnLoad = false;    ///< switches the object off when the obstacle is broken without the animation
    AnimationEventBar _animationEventBar;
    bool _useLockMessage = false;
    std::string _lockMessage, _lockLocalizationKey;
    Ref<Sprite> _lockIcon; ///< none = a lock
    float _duration = 5;   ///< seconds for which the message is shown
    std::vector<FxSettings> _fxSettings;

    bool _isBreaked = false;
    LockMessage _lockPopup;
};
