#pragma once
#include "engine/object/Component.hpp"

/// A place to which idle villagers stroll, each to a point of his own. They find it by the collider beside it.
class WalkPoint final : public Component {
public:
    DESCRIBED(WalkPoint);
    bool Available() const { return _available; }
    void SetAvailable(bool value) { _available = value; }

    /// A free point, reserved until `RemovePoint`. When it finds none: its own position, unreserved.
    Vector3 GetRandomPointInRadius();
    /// Reserves the point, unless somebody has one close by.
    bool IsCanAddPoint(Vector3 position);
    void RemovePoint(Vector3 position) { std::erase(_points, position); }

private:
    float _radius = 1; ///< metres
    bool _available = true;
    bool _raycastCheck = false; ///< only points to which a straight way leads
    bool _debugLogs = false;

    std::vector<Vector3> _points;
};
