#pragma once
#include "engine/object/Component.hpp"

class Animator;
class ParticleSystem;

/// The moving parts of a bike in a cutscene. It replaces the authored rotation of the wheel objects: each one lies on
/// its side and spins about the z axis of its parent. So that a wheel stands upright, its model has to be a child of
/// the wheel object that is turned back.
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
