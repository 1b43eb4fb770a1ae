#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Curve.hpp"

class AudioSource;

/// A gate with two leaves that swing open. Saves nothing: whoever opened it must open it again at each start of the
/// game.
class StartGates final : public Component {
public:
    DESCRIBED(StartGates);

    void OpenGates();
    void InstaCloseGate();
    void SetEnableCollider(bool enable) { _collider->SetActive(enable); }

protected:
    void OnWake() override;

private:
    void Swing(SceneObject& leaf, float degrees) const;

    Ref<SceneObject> _rightGate, _leftGate; ///< their origins are the hinges; their rotation is 0 while closed
    Ref<SceneObject> _collider;             ///< blocks the way
    bool _closeOnAwake = false;
    bool _updateEnableColliderOnAction = false; ///< switches `_collider` off when the gate opens, and on when it closes
    float _openValue = 0;                       ///< degrees by which each leaf turns
    float _openSpeed = 0;                       ///< despite the name, how many seconds the gate takes to open
    Curve _openEase;
    Ref<AudioSource> openSound;
};
