/*
 * Stores the joint's pose in the connected body's space, so that it stays valid while both bodies
 * move.
 */
#include "engine/physics/CharacterJoint.hpp"

DESCRIBE(CharacterJoint) { FIELDS(swing, twist, _connectedBody); }

void CharacterJoint::Connect(Body* body)
{
    _connectedBody = body;
    if (!body) return;
    _place = body->Owner().ToLocal(Owner().GetPosition());
    _turn = body->Owner().GetRotation().Inverse() * Owner().GetRotation();
}
