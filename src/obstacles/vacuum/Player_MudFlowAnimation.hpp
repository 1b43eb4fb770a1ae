#pragma once
#include "engine/object/Component.hpp"

/// Animates the stream of sand between dune and nozzle: it dips into the dune at the start, and is drawn into the
/// nozzle at the end.
class Player_MudFlowAnimation final : public Component {
public:
    DESCRIBED(Player_MudFlowAnimation);
    void Show();
    void Hide(); ///< hides the stream, then removes the object
    void HideInstantly() { Owner().SetLocalRotation(Quaternion::Euler(_idleRotation)); }

private:
    Vector3 _workRotation, _idleRotation;                                 ///< degrees
    float _workTransitionDuration = 0.3f, _idleTransitionDuration = 0.3f; ///< seconds
    Ref<SceneObject> _graphic; ///< the part that shrinks when the stream hides
};
