#pragma once
#include "engine/object/Component.hpp"

/// A place to which idle villagers walk, each to a point of his own. They find the place by the collider on the same
/// object.
class WalkPoint final : public Component {
public:
    DESCRIBED(WalkPoint);
    bool Available() const { return _available; }
    void SetAvailable(bool value) { _available = value; }

    /// Returns a free point and reserves it until `RemovePoint`. Without a free point it returns the centre, and
    /// reserves nothing.
    Vector3 GetRandomPointInRadius();
    /// If no other reserved point is too close, reserves this one and returns true.
    bool IsCanAddPoint(Vector3 position);
    void RemovePoint(Vector3 position) { std::erase(_points, position); }

private:
    float _radius = 1; ///< metres
    bool _available = true;
    bool _raycastCheck = false; ///< uses only points that can be reached from the centre in a straight line
    bool _debugLogs = false;

    std::vector<Vector3> _points;
};
