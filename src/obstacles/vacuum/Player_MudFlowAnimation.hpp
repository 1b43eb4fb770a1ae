#pragma once
#include "engine/object/Component.hpp"

/// How the stream of sand comes and goes: it dips into the dune, and at the end it is drawn into the nozzle.
class Player_MudFlowAnimation final : public Component {
public:
    DESCRIBED(Player_MudFlowAnimation);
    void Show();
    void Hide(); ///< and ends its object
    void HideInstantly() { Owner().SetLocalRotation(Quaternion::Euler(_idleRotation)); }

private:
    Vector3 _workRotation, _idleRotation;                                 ///< degrees
    float _workTransitionDuration = 0.3f, _idleTransitionDuration = 0.3f; ///< seconds
    Ref<SceneObject> _graphic;                                            ///< what shrinks
};
