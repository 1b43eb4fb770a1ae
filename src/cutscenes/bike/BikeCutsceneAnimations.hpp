#pragma once
#include "engine/object/Component.hpp"

class Animator;
class ParticleSystem;

/// The moving parts of a bike in a cutscene. Each wheel object spins about its own y axis, which the code lays along
/// the z axis of its parent. So a rotation that is authored for a wheel object has no effect: put the wheel's model
/// into a child, and turn that child.
class BikeCutsceneAnimations : public Component {
public:
    DESCRIBED(BikeCutsceneAnimations);

    void SetWheelAnimation(bool enable) { _isWheelAnimation = enable; }
    void PlayBikeAnimation(std::string_view key, float time = 0.25f);
    void SetFx(bool enable);

protected:
    void OnAfterFrame() override;

    Ref<Animator> _animator;

private:
    bool _enableWheelAnimation = true;
    Ref<SceneObject> _backWheel, _sideWheel, _frontWheel;
    float _wheelSpeed = 0; ///< degrees a second
    bool _enableFxBike = true;
    Ref<ParticleSystem> _fxBike;

    bool _isWheelAnimation = false;
    float _wheelAngle = 0;
};
