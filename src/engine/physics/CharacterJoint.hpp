#pragma once
#include "engine/physics/Body.hpp"

/// Joins the body on this object to another body, as a shoulder joins an arm to the chest. The joint is at this
/// object's place. The body may turn, but only within a cone around the direction that it had when the two were
/// connected. The joint only works while physics may turn both bodies.
class CharacterJoint final : public Component {
public:
    DESCRIBED(CharacterJoint);
    float swing = 40; ///< degrees to any side
    float twist = 20; ///< degrees about the line from the joint to the middle of the body, either way

    Body* GetConnectedBody() const { return _connectedBody.Get(); }
    /// Connects both bodies as they stand now. Without a body, the joint holds nothing.
    void Connect(Body* body);
    Vector3 GetPlace() const { return _place; }
    Quaternion GetTurn() const { return _turn; }

protected:
    void OnWake() override { Connect(GetConnectedBody()); }

private:
    Ref<Body> _connectedBody;
    // The pose that this object had, in the space of the connected body, when the two were connected.
    Vector3 _place;
    Quaternion _turn;
};
