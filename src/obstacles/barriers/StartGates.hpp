#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Curve.hpp"

class AudioSource;

/// Two leaves that swing open, each about its own upright axis. It keeps no record: who opens it does so at each start.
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

    Ref<SceneObject> _rightGate, _leftGate; ///< they stand at their hinges, and are not turned while closed
    Ref<SceneObject> _collider;             ///< blocks the way
    bool _closeOnAwake = false;
    bool _updateEnableColliderOnAction = false; ///< opening and closing switch `_collider`
    float _openValue = 0;                       ///< degrees
    float _openSpeed = 0;                       ///< seconds
    Curve _openEase;
    Ref<AudioSource> openSound;
};
