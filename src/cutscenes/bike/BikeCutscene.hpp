#pragma once
#include "cutscenes/BaseCutscene.hpp"
#include "kernel/services/PopupQueueElement.hpp"

class Animator;
class BikeCutsceneAnimations;
class ParticleSystem;

/// What all rides have in common. A clip of the pivot moves the bike; a moment of that clip stops the cutscene, by way
/// of a `BikeAnimatorTrigger`.
class BikeCutscene : public BaseCutscene {
public:
    DESCRIBED(BikeCutscene);
    static constexpr int order = 10;

    /// The ride itself, without its sound, its event and the tag that lets popups wait.
    virtual void SetEnable(bool enable) = 0;
    void OnStop() override;

protected:
    void OnAfterFrame() override;

    void Begin(const std::string& tag);
    /// Takes the stick, the HUD and the camera, and keeps him on the seat; or gives all that back.
    void SetRiding(bool isRiding);
    /// Changes the animation of the pivot at once, those of bike and rider within `fade` seconds.
    void Animate(std::string_view bikeState, std::string_view playerState, float fade) const;

    Ref<BikeCutsceneAnimations> _bikeAnimations;
    Ref<Animator> _pivotAnimator;
    Ref<SceneObject> _cameraTarget;
    Ref<SceneObject> _playerParentPoint; ///< his seat; where it is at the end, he stands
    Ref<ParticleSystem> _fxTrail;

    bool _isPlaying = false;

private:
    std::optional<PopupQueueElementTag> _waitQueueTag;
};
