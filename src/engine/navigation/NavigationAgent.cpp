#include "engine/navigation/NavigationAgent.hpp"
#include "engine/navigation/Crowd.hpp"
#include "engine/navigation/Navigation.hpp"

DESCRIBE(NavigationAgent)
{
    FIELDS(speed, angularSpeed, stoppingDistance, turnsToMovement, radius, priority);
    OPERATIONS(ResetPath);
}

void NavigationAgent::OnEnabled()
{
    _position = Owner().GetPosition();
    Crowd::Get().agents.push_back(this);
}

void NavigationAgent::OnDisabled()
{
    std::erase(Crowd::Get().agents, this);
    ResetPath();
    _velocity = {};
}

bool NavigationAgent::SetDestination(Vector3 destination)
{
    if (!IsLive()) return false;
    NavigationPath path = Navigation::FindPath(Owner().GetPosition(), destination);
    if (path.corners.empty()) return false;
    _corners.assign(path.corners.rbegin(), path.corners.rend());
    _destination = path.corners.back();
    _aside = 0;
    return true;
}

float NavigationAgent::GetRemainingDistance() const
{
    float distance = HasPath() ? Distance(Owner().GetPosition(), _corners.back()) : 0;
    for (std::size_t i = 1; i < _corners.size(); ++i) distance += Distance(_corners[i - 1], _corners[i]);
    return distance;
}

bool NavigationAgent::IsOnMesh() const
{
    constexpr float reach = 0.3f; // metres
    return Navigation::NearestPoint(Owner().GetPosition(), reach).has_value();
}

bool NavigationAgent::Warp(Vector3 position)
{
    constexpr float reach = 2; // metres
    const auto place = Navigation::NearestPoint(position, reach);
    if (!place) return false;
    ResetPath();
    _position = *place;
    Owner().SetPosition(*place);
    return true;
}

Vector3 NavigationAgent::FollowPath(float distance)
{
    Vector3 place = _position;
    while (HasPath()) {
        const Vector3 corner = _corners.back();
        const float length = Distance(place, corner);
        if (length > distance) return MoveTowards(place, corner, distance);
        place = corner;
        distance -= length;
        _corners.pop_back();
    }
    return place;
}

void NavigationAgent::MoveTo(Vector3 position, float seconds)
{
    _velocity = (position - _position) / seconds;
    _position = position;
    Owner().SetPosition(position);
    const Vector3 heading{_velocity.x, 0, _velocity.z};
    if (turnsToMovement && heading.SquaredLength() > 0.01f)
        Owner().SetRotation(RotateTowards(Owner().GetRotation(), Quaternion::Look(heading), angularSpeed * seconds));
}
