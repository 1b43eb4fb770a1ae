#pragma once
#include "engine/navigation/Navigation.hpp"
#include "engine/object/Component.hpp"

class IMoveable;

/// Steers an actor who has no agent along a path over the navigation mesh.
class NavmeshNavigator final : public Component {
public:
    DESCRIBED(NavmeshNavigator);
    int NavMeshMask = ~0;             ///< the areas that the path may cross, one bit for each
    float repathDelay = 0;            ///< seconds until it searches for a new path; 0 = it keeps the first one
    float pathCollisionRadius = 0.3f; ///< metres; a corner of the path this near counts as passed
    float distanceToReachPath = 0.5f; ///< metres; a destination this near counts as reached

    void SetMoveable(IMoveable& actor);
    /// `sampleDistance`: how far the destination may lie from the mesh; 0 = uses the destination as it is.
    /// `customReachDistance`: replaces `distanceToReachPath` for this path; 0 = no change.
    bool SetDestination(Vector3 destination, float sampleDistance = 0, float customReachDistance = 0);
    void WalkTo(SceneObject* place) { SetDestination(place->GetPosition()); }
    bool IsDestinationReachable(Vector3 destination, float sampleDistance = 0) const;
    /// The metres that are left on the path; minus infinity without a path.
    float GetCurrentPathDistance() const;
    void StopPath();
    void ReachPath();
    /// Searches for a new path to the same destination. If there is none, keeps the old path.
    void RecalculateCurrentPath();
    bool pathIsRunning() const { return _isRunning; }
    bool destinationReached() const { return _isReached; }

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    NavigationFilter GetFilter() const { return {.areas = NavMeshMask, .usesLinks = false}; }
    std::optional<Vector3> Sample(Vector3 destination, float sampleDistance) const;
    NavigationPath FindPath(Vector3 destination) const;
    bool Follow(NavigationPath path);
    void Steer();
    bool IsAtEndOfPath(float customReachDistance) const;

    Ref<IMoveable> _moveable;
    // These two have no effect: only a `NavigationAgent` avoids others
    bool enableAvoidance = true;
    Vector2 randomPriority;

    bool _isRunning = false, _isReached = false;
    std::vector<Vector3> _currentPath;
    std::size_t _pathCurrentStep = 0;
    Vector3 _pathDestination, _sampledPathDestination;
    float _currentRepathTime = 0;
    float _customReachDistance = 0;
};
