/*
 * Keeps one agent's path and place, while `Crowd` decides when it searches and how far it steps.
 * `Plan` stores the corners in reverse, `FollowPath` takes them off the end as they are reached,
 * and `MoveTo` turns the new place into velocity, position and rotation. At a link the agent
 * either crosses by itself or waits for `CompleteLink`; in both cases the last corner is then the
 * link's far end, which must survive a new destination or a reset. `_position` has to follow every
 * move made here, because `Crowd` takes a difference from the object's place for a push from
 * outside.
 */
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/navigation/Crowd.hpp"
#include "engine/navigation/NavigationSurface.hpp"

DESCRIBE(NavigationAgent)
{
    FIELDS(speed, angularSpeed, stoppingDistance, turnsToMovement, movesObject, baseOffset, radius, priority,
           crossesLinksItself, areas, agentType);
    OPERATIONS(ResetPath);
}

void NavigationAgent::OnEnabled()
{
    _position = Owner().GetPosition() - Vector3::up * baseOffset;
    Crowd::Get().agents.push_back(this);
}

void NavigationAgent::OnDisabled()
{
    std::erase(Crowd::Get().agents, this);
    _link.reset();
    ResetPath();
}

// ---- Its path

bool NavigationAgent::SetDestination(Vector3 destination)
{
    if (!IsLive()) return false;
    // The same goal needs no search while a path exists or the agent has already arrived; the
    // extra millimetre absorbs rounding errors.
    if (_goal == destination && (HasPath() || Distance(GetPlace(), _destination) <= stoppingDistance + 1e-3f))
        return true;
    if (!_link && !_isCrossing) return Plan(destination);
    // It searches at the other end. Until then the goal is a corner, so that it does not seem to have arrived there.
    _corners = {{destination, false}, _corners.back()};
    _goal = _destination = destination;
    _isOutdated = true;
    return true;
}

bool NavigationAgent::Plan(Vector3 goal)
{
    const NavigationPath path = Navigation::FindPath(GetPlace(), goal, GetFilter());
    // Fails before anything is changed: `SetDestination` leaves the old path in force, whereas
    // `PlanAnew` then drops it.
    if (path.corners.empty()) return false;
    _corners.clear();
    // Corners A, B, C with a link at index 1 are stored as C, B (starts a link), A. The indices in
    // `links` count from the start, so they are compared with `i`.
    for (std::size_t i = path.corners.size(); i-- > 0;)
        _corners.push_back({path.corners[i], std::ranges::count(path.links, i) > 0});
    const bool isAtStart = Distance(GetPlace(), _corners.back().point) < 1e-2f;
    // A corner under the agent's feet is of no use for steering. It stays if it starts a link,
    // since `FollowPath` has to meet it, or if it is the only one.
    if (isAtStart && _corners.size() > 1 && !_corners.back().startsLink) _corners.pop_back();
    // A new search for the same goal must not restart the clock by which `Crowd` tells that the
    // agent is stuck.
    if (_goal != goal) {
        _nearest = INFINITY;
        _hindered = 0;
    }
    _goal = goal;
    _destination = path.corners.back();
    _isPartial = path.isPartial;
    _isOutdated = false;
    _aside = 0;
    return true;
}

void NavigationAgent::PlanAnew()
{
    if (!HasPath() || !_goal || !Plan(*_goal)) ResetPath();
}

void NavigationAgent::ResetPath()
{
    _goal.reset();
    _isOutdated = false;
    _velocity = {};
    // The corner that is kept is the far end of the link.
    if (_link || (_isCrossing && IsLive())) // it can't stop half way
        _corners = {_corners.back()};
    else
        _corners.clear();
    _isCrossing = _isCrossing && HasPath();
}

float NavigationAgent::GetRemainingDistance() const
{
    float distance = HasPath() ? Distance(GetPlace(), _corners.back().point) : 0;
    for (std::size_t i = 1; i < _corners.size(); ++i) distance += Distance(_corners[i - 1].point, _corners[i].point);
    return distance;
}

// ---- Its place

bool NavigationAgent::IsOnMesh() const
{
    constexpr float reach = 0.3f; // metres
    return Navigation::NearestPoint(GetPlace(), reach, GetFilter()).has_value();
}

bool NavigationAgent::Warp(Vector3 position)
{
    constexpr float reach = 2; // metres
    const auto place = Navigation::NearestPoint(position, reach, GetFilter());
    if (!place) return false;
    // Both must go before `ResetPath`, which would otherwise keep the link's end as a corner, and
    // the agent would walk back to it.
    _link.reset();
    _isCrossing = false;
    ResetPath();
    _position = *place;
    // Moves the object even if `movesObject` is false, unlike `SetPlace`.
    Owner().SetPosition(*place + Vector3::up * baseOffset);
    return true;
}

void NavigationAgent::Move(Vector3 offset)
{
    NavigationSurface* surface = IsLive() ? NavigationSurface::Find(GetPlace(), agentType) : nullptr;
    if (!surface || offset == Vector3::zero) return;
    SetPlace(surface->Walk(GetPlace(), GetPlace() + offset, GetFilter()));
    // `SetPlace` has updated `_position` too, so `Crowd` sees no jump; only this flag makes it
    // search from the new place.
    _isOutdated = true;
}

void NavigationAgent::CompleteLink()
{
    if (!_link) return;
    // Emptying `_link` lets `FollowPath` go on. The link's end is still the next corner and is
    // taken off there at distance 0.
    SetPlace(std::exchange(_link, std::nullopt)->end);
}

void NavigationAgent::SetPlace(Vector3 place)
{
    _position = place;
    if (movesObject) Owner().SetPosition(place + Vector3::up * baseOffset);
}

// ---- A step

Vector3 NavigationAgent::FollowPath(float distance)
{
    Vector3 place = _position;
    // One step may pass several corners: with 1 metre to go and a corner after 0.4, the other 0.6
    // lead towards the next one.
    while (HasPath() && !_link) {
        const Corner corner = _corners.back();
        const float length = Distance(place, corner.point);
        if (length > distance) return MoveTowards(place, corner.point, distance);
        place = corner.point;
        distance -= length;
        _corners.pop_back();
        // Set at the link's start and cleared at the next corner, its end, unless another link
        // starts there.
        _isCrossing = corner.startsLink && crossesLinksItself;
        // Needs a corner after the link's start; `NavigationMesh::FindPath` marks no link without
        // one.
        if (corner.startsLink && !crossesLinksItself) _link = {place, _corners.back().point};
    }
    return place;
}

void NavigationAgent::MoveTo(Vector3 position, float seconds)
{
    // Must come before `SetPlace`, which overwrites `_position`. `seconds` must not be 0; `Crowd`
    // skips such frames.
    _velocity = (position - _position) / seconds;
    SetPlace(position);
    const Vector3 heading{_velocity.x, 0, _velocity.z};
    // Below 0.1 metres a second over the ground, as on a steep ladder, the heading says too little
    // to turn to.
    if (!turnsToMovement || heading.SquaredLength() <= 0.01f) return;
    constexpr float gently = 3; // shares of the turn in a second: beside others the way ahead may change each frame
    const Quaternion from = Owner().GetRotation(), to = Quaternion::Look(heading);
    // While stepping aside, a turn of 90 degrees starts at 3 * 90 = 270 degrees a second; one of
    // 150 would make 450 and is held to `angularSpeed`.
    const float pace = _aside > 0 ? std::min(gently * Angle(from, to), angularSpeed) : angularSpeed;
    Owner().SetRotation(RotateTowards(from, to, pace * seconds));
}
