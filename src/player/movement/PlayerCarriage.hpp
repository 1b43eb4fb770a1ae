#pragma once
#include "engine/object/Component.hpp"

class Body;
class MovementEngine;
class NavigationAgent;

/// Lets the player's body and mover rest while his agent or a seat carries him. The agent is off but for that.
class PlayerCarriage final : public Component {
public:
    DESCRIBED(PlayerCarriage);
    static constexpr int order = -10; ///< before his mover

    /// For whoever places him by hand in each frame.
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
