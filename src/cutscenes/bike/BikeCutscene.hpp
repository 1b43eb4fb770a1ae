#pragma once
#include "cutscenes/BaseCutscene.hpp"
#include "kernel/services/PopupQueueElement.hpp"

class Animator;
class BikeCutsceneAnimations;
class ParticleSystem;

/// Base class of all cutscenes with a ride on the bike. The animation of `_pivotAnimator` moves the bike, and at its
/// end calls a `BikeAnimatorTrigger`, which stops the cutscene.
class BikeCutscene : public BaseCutscene {
public:
    DESCRIBED(BikeCutscene);
    static constexpr int order = 10;

    /// Starts or ends the ride, and nothing else. `OnPlay` plays the whole cutscene: it also raises `onPlay`, and makes
    /// popups wait until `OnStop`.
    virtual void SetEnable(bool enable) = 0;
    void OnStop() override;

protected:
    void OnAfterFrame() override;

    void Begin(const std::string& tag);
    /// True: takes joystick, HUD and camera from the player, and keeps him on the seat. False: gives all that back.
    void SetRiding(bool isRiding);
    /// Starts new animations: that of `_pivotAnimator` at once, those of bike and rider with a transition of `fade`
    /// seconds.
    void Animate(std::string_view bikeState, std::string_view playerState, float fade) const;

    Ref<BikeCutsceneAnimations> _bikeAnimations;
    Ref<Animator> _pivotAnimator;
    Ref<SceneObject> _cameraTarget;
    Ref<SceneObject> _playerParentPoint; ///< where the player sits during the ride; he gets off at the same point
    Ref<ParticleSystem> _fxTrail;

    bool _isPlaying = false;

private:
    std::optional<PopupQueueElementTag> _waitQueueTag;
};
