#pragma once
#include "engine/navigation/Navigation.hpp"
#include "engine/object/Component.hpp"

/// Walks its object over the navigation mesh and past other agents, once a frame after the tweens. `SetDestination`
/// finds the path inside the call. When the mesh changes, the agent searches a new path.
class NavigationAgent final : public Component {
public:
    DESCRIBED(NavigationAgent);

    float speed = 3.5f;             ///< metres a second
    float angularSpeed = 360;       ///< degrees a second
    float stoppingDistance = 0;     ///< the agent stops this many metres before the destination
    bool turnsToMovement = true;    ///< false: other code turns the object
    bool movesObject = true;        ///< false: the agent walks on without the object, which other code moves
    float baseOffset = 0;           ///< metres that the object stands above the ground
    float radius = 0.4f;            ///< metres; other agents keep this far away
    int priority = 50;              ///< 0 to 99; of two walkers the lower number goes first; if equal, the older one
    bool crossesLinksItself = true; ///< false: waits at each link until `CompleteLink` is called
    int areas = ~0, agentType = 0;  ///< see `NavigationFilter`

    /// Walks to the point of the mesh that is nearest to the destination. False when the agent is switched off, or when
    /// the agent or the destination has no mesh near by. Passing the same destination again costs no search.
    bool SetDestination(Vector3 destination);
    /// The end of the current path or, without a path, the end of the last one.
    Vector3 GetDestination() const { return _destination; }
    /// True when no way leads to the point that was given to `SetDestination`. The path then ends as near to that point
    /// as possible.
    bool IsPathPartial() const { return _isPartial; }
    /// Stops the agent and forgets its path. An agent that waits at a link (see `GetLink`) still needs `CompleteLink`.
    void ResetPath();
    /// False once the agent has arrived.
    bool HasPath() const { return !_corners.empty(); }
    /// What is left of the path, in metres; 0 without a path.
    float GetRemainingDistance() const;
    /// The next corner of the path; without a path, the agent's own place.
    Vector3 GetSteeringTarget() const { return HasPath() ? _corners.back().point : GetPlace(); }
    Vector3 GetVelocity() const { return _velocity; } ///< metres a second

    bool IsOnMesh() const;
    /// Puts the object onto the nearest point of the mesh and forgets the path. False when there is no mesh near by.
    bool Warp(Vector3 position);
    /// Moves the agent by `offset` at once. Where the mesh ends, the agent slides along the border. The destination
    /// stays.
    void Move(Vector3 offset);

    /// A `NavigationLink`, such as a ladder, that the agent has reached. The agent stands at `start`; both ends lie on
    /// the ground.
    struct Link {
        Vector3 start, end;
    };
    /// The link at which the agent waits, if any. Until `CompleteLink` is called, other code may move the object.
    const std::optional<Link>& GetLink() const { return _link; }
    /// Puts the agent at the link's end, from where it walks on.
    void CompleteLink();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Crowd;
    struct Corner {
        Vector3 point;
        bool startsLink;
    };

    NavigationFilter GetFilter() const { return {areas, true, agentType}; }
    /// The place on the ground at which the agent stands.
    Vector3 GetPlace() const { return movesObject ? Owner().GetPosition() - Vector3::up * baseOffset : _position; }
    void SetPlace(Vector3 place);
    bool Plan(Vector3 goal);
    void PlanAnew();
    /// The place that the agent reaches when it walks this distance along its path.
    Vector3 FollowPath(float distance);
    void MoveTo(Vector3 position, float seconds);

    std::vector<Corner> _corners; ///< the corners that lie ahead, in reverse order: the next corner is the last element
    std::optional<Vector3> _goal; ///< where `SetDestination` sent the agent; none after `ResetPath`
    Vector3 _destination;
    bool _isPartial = false;
    bool _isOutdated = false; ///< its path has to be searched again
    std::optional<Link> _link;
    bool _isCrossing = false;     ///< the agent is crossing a link by itself
    Vector3 _position, _velocity; ///< after its last step
    float _aside = 0;             ///< seconds since the agent has left its path to let other agents pass
    float _nearest = INFINITY;    ///< the least distance from its goal so far, in metres
    float _hindered = 0;          ///< seconds since `_nearest` last became smaller
};
