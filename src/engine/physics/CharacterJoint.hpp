#pragma once
#include "engine/physics/Body.hpp"

/// Joins the body on this object to another body, as a shoulder joins an arm to the chest. The joint is at this
/// object's place. This object's body can only turn by `swing` and `twist` from the pose that it had when `Connect` was
/// called. The joint only works while physics may turn both bodies.
class CharacterJoint final : public Component {
public:
    DESCRIBED(CharacterJoint);
    float swing = 40; ///< degrees to any side
    float twist = 20; ///< degrees about the line from the joint to the middle of the body, either way

    Ref<Body> GetConnectedBody() const { return _connectedBody; }
    /// Joins this object's body to `body`, as both stand now. None: the joint holds nothing.
    void Connect(Body* body);
    Vector3 GetPlace() const { return _place; }
    Quaternion GetTurn() const { return _turn; }

protected:
    void OnWake() override { Connect(_connectedBody.Get()); }

private:
    Ref<Body> _connectedBody;
    // This object's pose at the last `Connect`, in the space of the connected body.
    Vector3 _place;
    Quaternion _turn;
};
