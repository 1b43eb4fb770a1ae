#pragma once
#include "engine/physics/Body.hpp"

/// Holds its object's body to another one at the place of its object, as a shoulder holds an arm: the body may turn,
/// but not out of a cone around how it was turned when the two were connected. It holds while both bodies may tumble.
class CharacterJoint final : public Component {
public:
    DESCRIBED(CharacterJoint);
    float swing = 40; ///< degrees to any side
    float twist = 20; ///< degrees about the line from the joint to the middle of the body, either way

    Body* GetConnectedBody() const { return _connectedBody.Get(); }
    /// Connects both bodies as they stand now. None = it hangs on nothing.
    void Connect(Body* body);
    Vector3 GetPlace() const { return _place; }
    Quaternion GetTurn() const { return _turn; }

protected:
    void OnWake() override { Connect(GetConnectedBody()); }

private:
    Ref<Body> _connectedBody;
    // This object's pose in the space of the connected one, when they were connected.
    Vector3 _place;
    Quaternion _turn;
};
