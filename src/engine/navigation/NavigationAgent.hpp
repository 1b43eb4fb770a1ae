#pragma once
#include "engine/object/Component.hpp"

/// Walks its object over the navigation mesh, around corners and other agents, once a frame after the tweens.
class NavigationAgent final : public Component {
public:
    DESCRIBED(NavigationAgent);

    float speed = 3.5f;          ///< metres a second
    float stoppingDistance = 0;  ///< metres before the destination
    float angularSpeed = 360;    ///< degrees a second
    bool turnsToMovement = true; ///< false: others turn the object

    /// Heads for the nearest point of the mesh. False when there is none near the agent or near the destination.
    bool SetDestination(Vector3 destination);
    /// Where it goes, or stands since the last path was reset.
    Vector3 GetDestination() const;
    /// Stops and forgets the destination.
    void ResetPath();
    bool HasPath() const;
    /// Along the path, in metres; 0 without one.
    float GetRemainingDistance() const;
    /// The next corner of the path.
    Vector3 GetSteeringTarget() const;
    Vector3 GetVelocity() const; ///< metres a second

    bool IsOnMesh() const;
    /// Puts the object onto the nearest point of the mesh and forgets the path. False when there is none near by.
    bool Warp(Vector3 position);
};
