#pragma once
#include "engine/object/Component.hpp"

/// Walks its object over the navigation mesh, around corners and past other agents, once a frame after the tweens.
class NavigationAgent final : public Component {
public:
    DESCRIBED(NavigationAgent);

    float speed = 3.5f;          ///< metres a second
    float angularSpeed = 360;    ///< degrees a second
    float stoppingDistance = 0;  ///< metres before the destination
    bool turnsToMovement = true; ///< false: others turn the object
    float radius = 0.4f;         ///< metres; others keep out of it
    int priority = 50;           ///< 0 to 99; on the way, it gives way to those with the same or a smaller number

    /// Heads for the nearest point of the mesh. False when the agent is switched off, and when there is no mesh near it
    /// or near the destination.
    bool SetDestination(Vector3 destination);
    /// Of the present path or, once it has arrived, the last one.
    Vector3 GetDestination() const { return _destination; }
    /// Stands still and forgets its path.
    void ResetPath() { _corners.clear(); }
    /// False as soon as it has arrived.
    bool HasPath() const { return !_corners.empty(); }
    /// Along the path, in metres; 0 without one.
    float GetRemainingDistance() const;
    /// The next corner of the path; without one, where it stands.
    Vector3 GetSteeringTarget() const { return HasPath() ? _corners.back() : Owner().GetPosition(); }
    Vector3 GetVelocity() const { return _velocity; } ///< metres a second

    bool IsOnMesh() const;
    /// Puts the object onto the nearest point of the mesh and forgets the path. False when there is none near by.
    bool Warp(Vector3 position);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Crowd;
    /// Where it gets on its path with so many metres.
    Vector3 FollowPath(float distance);
    void MoveTo(Vector3 position, float seconds);

    std::vector<Vector3> _corners; ///< still ahead, the next one last
    Vector3 _destination;
    Vector3 _position, _velocity; ///< after its last step
    float _aside = 0;             ///< seconds since it has left its path to let others pass
};
