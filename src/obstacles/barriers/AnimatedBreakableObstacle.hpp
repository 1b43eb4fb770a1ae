#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "kernel/animation/AnimationEventBar.hpp"
#include "ui/popups/LockMessage.hpp"

class Collider;

/// Something in the way that only others can break. Until then it tells the player why, when he is in the trigger
/// beside it. It keeps no record: who breaks it does so at each start.
class AnimatedBreakableObstacle final : public Component, public ITriggerListener {
public:
    DESCRIBED(AnimatedBreakableObstacle);
    struct FxSettings {
        std::string name; ///< of an effect of the scene
        std::vector<Ref<SceneObject>> points;
        float scale = 1;
        DESCRIBED(FxSettings);
    };
    Event<> onLockMsgShow;

    void BreakObstacle(bool insta);
    void SetUseLockMessage(bool useLockMessage) { _useLockMessage = useLockMessage; }
    bool IsBreaked() const { return _isBreaked; }

    // For the moments of its fall
    void PlayFX(int id);
    void PlayCameraShake(float strength);

    void OnTriggerEnter(Collider& other) override { OnTriggerStay(other); }
    void OnTriggerStay(Collider& other) override;

private:
    void ShowLockMessage(Vector3 position);

    std::string _breakAnimation = "break", _breakedAnimation = "breaked"; ///< states: its fall, and how it lies
    Ref<Animator> _animator;
    Ref<Collider> _collider;
    Ref<SceneObject> _soundTrigger; ///< comes with the first effect; may be missing
    float _killSoundDelay = 1;      ///< seconds after the fall has begun
    bool _disableOnLoad = false;    ///< an instant break switches it off
    AnimationEventBar _animationEventBar;
    bool _useLockMessage = false;
    std::string _lockMessage, _lockLocalizationKey;
    float _duration = 5; ///< seconds, of the message
    std::vector<FxSettings> _fxSettings;

    bool _isBreaked = false;
    LockMessage _lockPopup;
};
