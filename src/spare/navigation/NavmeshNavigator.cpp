/*
 * Leads an actor along the corners of a path by setting its move direction in each frame.
 * SetDestination samples the goal, searches for a path and hands it to Follow; OnFrame then steers
 * from corner to corner until ReachPath or StopPath ends the walk. The actor must be set before a
 * path is requested, because the search starts at its position. The corners are kept after the
 * walk, so that a repeated request for the place just reached can be recognised.
 */
#include "spare/navigation/NavmeshNavigator.hpp"
#include "engine/time/Time.hpp"
#include "spare/navigation/IMoveable.hpp"

DESCRIBE(NavmeshNavigator)
{
    FIELDS(_moveable, NavMeshMask, repathDelay, pathCollisionRadius, distanceToReachPath, enableAvoidance,
           randomPriority);
    OPERATIONS(WalkTo, StopPath, ReachPath, RecalculateCurrentPath);
}

void NavmeshNavigator::OnWake()
{
    if (_moveable) SetEnabled(true);
}

void NavmeshNavigator::SetMoveable(IMoveable& actor)
{
    _moveable = &actor;
    SetEnabled(true);
}

// ---- Finding the way

bool NavmeshNavigator::SetDestination(Vector3 destination, float sampleDistance, float customReachDistance)
{
    // A request for the same place needs no new search while the actor walks there or still stands
    // at the end of the path. If it has been moved away since, the search runs again.
    const bool isUnderWay = _isRunning || (_isReached && IsAtEndOfPath(customReachDistance));
    if (isUnderWay && Distance(destination, _pathDestination) < 1e-5f) return true;
    _customReachDistance = customReachDistance;
    _isReached = false;
    _pathDestination = destination;
    _currentRepathTime = 0;
    if (const auto sampled = Sample(destination, sampleDistance)) {
        _sampledPathDestination = *sampled;
        if (Follow(FindPath(*sampled))) return true;
    }
    // Without a sampled point or a path, a walk to an earlier destination ends too.
    StopPath();
    return false;
}

bool NavmeshNavigator::IsDestinationReachable(Vector3 destination, float sampleDistance) const
{
    const auto sampled = Sample(destination, sampleDistance);
    const NavigationPath path = sampled ? FindPath(*sampled) : NavigationPath{};
    // A path that stops short of the destination counts as unreachable here, though SetDestination
    // would follow it.
    return !path.isPartial && path.corners.size() > 1;
}

void NavmeshNavigator::RecalculateCurrentPath()
{
    if (!_currentPath.empty()) Follow(FindPath(_sampledPathDestination));
}

std::optional<Vector3> NavmeshNavigator::Sample(Vector3 destination, float sampleDistance) const
{
    return sampleDistance > 0 ? Navigation::NearestPoint(destination, sampleDistance, GetFilter()) : destination;
}

NavigationPath NavmeshNavigator::FindPath(Vector3 destination) const
{
    // The search radius has no limit, so an actor who stands off the mesh starts from the nearest
    // point on it.
    const auto start = Navigation::NearestPoint(_moveable->GetPosition(), INFINITY, GetFilter());
    return start ? Navigation::FindPath(*start, destination, GetFilter()) : NavigationPath{};
}

bool NavmeshNavigator::Follow(NavigationPath path)
{
    // Fewer than two corners leave nothing to walk. Returning before any change is what keeps the
    // old path when a new search fails.
    if (path.corners.size() < 2) return false;
    _currentPath = std::move(path.corners);
    // Corner 0 is the start of the path, so the first one to walk to is 1.
    _pathCurrentStep = 1;
    return _isRunning = true;
}

// ---- Walking it

void NavmeshNavigator::OnFrame()
{
    if (_isRunning) Steer();
    // Steer may just have ended the walk, so the flag is tested again. The time adds up only
    // during a walk with a delay set.
    if (!_isRunning || repathDelay == 0 || (_currentRepathTime += Time::Delta()) <= repathDelay) return;
    _currentRepathTime = 0;
    RecalculateCurrentPath();
}

void NavmeshNavigator::Steer()
{
    constexpr float slowestPace = 0.45f;
    const Vector3 ahead = _currentPath[_pathCurrentStep] - _moveable->GetPosition();
    const float distance = ahead.Length();
    const bool isLast = _pathCurrentStep + 1 == _currentPath.size();
    // The last corner ends the walk at the reach distance, or at pathCollisionRadius if that is
    // greater: with a custom reach of 0.1 and a radius of 0.3 it ends at 0.3 metres. On the last
    // leg the direction also shrinks within the final metre: at 0.7 metres its length is 0.7 * 0.7
    // = 0.49.
    if (isLast && IsAtEndOfPath(_customReachDistance))
        ReachPath();
    else if (distance > pathCollisionRadius)
        _moveable->SetMoveDirection(ahead.Clamped(1) * (isLast ? std::clamp(distance, slowestPace, 1.0f) : 1));
    else if (isLast)
        ReachPath();
    else
        ++_pathCurrentStep;
}

bool NavmeshNavigator::IsAtEndOfPath(float customReachDistance) const
{
    const float reach = customReachDistance != 0 ? customReachDistance : distanceToReachPath;
    return !_currentPath.empty() && Distance(_moveable->GetPosition(), _currentPath.back()) < reach;
}

void NavmeshNavigator::StopPath()
{
    // The actor keeps the last direction it was given, so without this it would walk on.
    _moveable->SetMoveDirection({});
    _isRunning = false;
    _customReachDistance = 0;
}

void NavmeshNavigator::ReachPath()
{
    _isReached = true;
    StopPath();
}

float NavmeshNavigator::GetCurrentPathDistance() const
{
    if (!_isRunning) return -INFINITY;
    // The way to the next corner, plus the legs after it: 2 metres to the corner and legs of 3 and
    // 4 give 9.
    float distance = Distance(_moveable->GetPosition(), _currentPath[_pathCurrentStep]);
    for (std::size_t i = _pathCurrentStep + 1; i < _currentPath.size(); ++i)
        distance += Distance(_currentPath[i - 1], _currentPath[i]);
    return distance;
}
