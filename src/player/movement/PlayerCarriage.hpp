#pragma once
#include "engine/object/Component.hpp"

class Body;
class MovementEngine;
class NavigationAgent;

/// Switches off the player's physics and his `MovementEngine` while something else moves him: his navigation agent, or
/// a vehicle. The agent is enabled only while it moves him.
class PlayerCarriage final : public Component {
public:
    DESCRIBED(PlayerCarriage);
    static constexpr int order = -10; ///< runs before his `MovementEngine`

    /// To be called with true by code that sets his position in each frame, and with false when it stops doing so.
    void SetSeated(bool isSeated);

protected:
    void OnPhysicsStep() override { Follow(); }

private:
    void Follow();

    Ref<NavigationAgent> _agent;
    Ref<Body> _body;
    Ref<MovementEngine> _mover;

    bool _isSeated = false, _isResting = false;
};
