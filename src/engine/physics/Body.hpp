#pragma once
#include "engine/object/Component.hpp"

struct PlacedBody;

/// Lets physics move its object, with all colliders on it and below it as one piece. Its members and the object's pose
/// may be changed at any time. From the routines of a frame to its picture, the object stands where it is drawn: up to
/// a step behind the place that physics goes on from.
class Body final : public Component {
public:
    static constexpr Vector3 gravity{0, -9.81f, 0}; ///< metres a second, each second
    DESCRIBED(Body);
    Body();
    ~Body() override;

    /// What physics must not change: the position along some axes of the world, or the rotation.
    struct FrozenAxes {
        bool x = false, y = false, z = false;
        bool rotation = false; ///< true for characters: they stay upright and slide along obstacles
        bool operator==(const FrozenAxes&) const = default;
        DESCRIBED(FrozenAxes);
    };

    Vector3 velocity;         ///< metres a second
    Vector3 angularVelocity;  ///< degrees a second about each axis of the world
    bool isKinematic = false; ///< physics doesn't move it: only code, agents, tweens and animations do
    bool hasGravity = true;
    FrozenAxes frozen;

    /// Removes from a movement all that goes along a frozen axis.
    Vector3 WithoutFrozen(Vector3 way) const;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class PhysicsWorld;
    std::unique_ptr<PlacedBody> _placed; ///< none while the body is switched off
};
