/*
 * Hands out random walkable points around a centre and remembers the taken ones, so that villagers
 * do not crowd together. The caller must later give RemovePoint the point he received, or it stays
 * taken.
 */
#include "villagers/walking/WalkPoint.hpp"
#include "engine/navigation/Navigation.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/space/VectorUtilities.hpp"
#include "kernel/utilities/InvariantNumber.hpp"

DESCRIBE(WalkPoint)
{
    FIELDS(_radius, _available, _raycastCheck, _debugLogs);
    OPERATIONS(SetAvailable);
}

Vector3 WalkPoint::GetRandomPointInRadius()
{
    constexpr int attempts = 20;
    constexpr float reach = 5;
    const Vector3 center = Owner().GetPosition();
    const auto tell = [this](const std::string& outcome, Vector3 point) {
        if (_debugLogs)
            Log::Error(outcome + " (" + InvariantNumber::Write(point.x) + ", " + InvariantNumber::Write(point.y) +
                           ", " + InvariantNumber::Write(point.z) + ")",
                       this);
        return point;
    };
    for (int i = 0; i < attempts; ++i) {
        // The search for a walkable point may move the candidate, so the result can lie outside
        // the radius.
        const auto point = Navigation::NearestPoint(center + VectorUtilities::GetRandomCircleXZ() * _radius, reach);
        if (!point || (_raycastCheck && Navigation::MeetsEdge(center, *point))) continue;
        // This must be the last test, because it also reserves: a point refused afterwards would
        // stay taken.
        if (IsCanAddPoint(*point)) return tell("found point", *point);
    }
    return tell("not found point", center);
}

bool WalkPoint::IsCanAddPoint(Vector3 position)
{
    constexpr float elbowRoom = 0.5f;
    // A point 0.4 from a taken one is refused, while one at exactly 0.5 is accepted.
    if (std::ranges::any_of(_points, [&](Vector3 taken) { return Distance(taken, position) < elbowRoom; }))
        return false;
    _points.push_back(position);
    return true;
}
