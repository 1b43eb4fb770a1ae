#pragma once
#include "engine/object/Component.hpp"

class Animator;
class ParticleSystem;

/// The moving parts of a bike in a cutscene. It spins the wheel objects, and so overwrites the rotation that a scene
/// gives them. To turn a wheel's model, put it into a child of the wheel object, and turn the child.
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
