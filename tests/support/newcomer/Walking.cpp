/*
 * Moves him over the navigation surface by holding the stick, frame by frame, from corner to
 * corner of a found path. WalkTo tries once, then clears windows and films away, rebuilds the
 * surface and tries again before it gives up.
 */
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "player/PlayerRoot.hpp"
#include "support/newcomer/Looking.hpp"

Vector3 Newcomer::Position() { return DiNodeExternal::Get<PlayerRoot>()->Owner().GetPosition(); }

void Newcomer::LookAround() { NavigationSurface::Find(Position())->Build(); }

bool Newcomer::CanReach(Vector3 goal)
{
    const NavigationPath way = Navigation::FindPath(Position(), goal);
    // A path may end short of its goal, so its last corner has to lie within 2 of it.
    return !way.corners.empty() && FlatDistance(way.corners.back(), goal) < 2;
}

Vector3 Newcomer::NextCorner(Vector3 goal)
{
    constexpr float passed = 0.3f; // metres
    for (const Vector3 corner : Navigation::FindPath(Position(), goal).corners)
        if (FlatDistance(Position(), corner) > passed) return corner;
    return goal;
}

void Newcomer::WalkTo(Vector3 goal, float distance)
{
    if (TryWalkTo(goal, distance)) return;
    // A window may have opened, a film has begun, or something has grown back.
    _game.ReleaseStick();
    _game.Run(0.1);
    AwaitCamera();
    CloseWindows();
    _game.Run(1);
    LookAround();
    // With the end on the screen it returns though he has not arrived.
    if (HasSeenTheEnd() || TryWalkTo(goal, distance) || HasSeenTheEnd()) return;
    GiveUp("something is in the way to " + std::to_string(goal.x) + ", " + std::to_string(goal.z));
}

bool Newcomer::TryWalkTo(Vector3 goal, float distance)
{
    constexpr float passed = 0.3f; // metres from a corner
    const NavigationPath way = Navigation::FindPath(Position(), goal);
    // Three seconds to spare, and the way at 3 metres a second: 30 metres allow 13 seconds.
    const double latest = Time::Now() + 3 + way.Length() / 3;
    // Once he is near enough to the goal, the inner loop is false for all corners left, and they
    // are passed over.
    for (const Vector3& corner : way.corners)
        while (FlatDistance(Position(), corner) > passed && FlatDistance(Position(), goal) > distance) {
            if (Time::Now() > latest) return false;
            Steer(corner);
            _game.RunFrame();
        }
    _game.ReleaseStick();
    _game.Run(0.1);
    return true;
}

void Newcomer::Steer(Vector3 towards)
{
    if (std::abs(Time::Now() - _lastLook) > 1) { // after a restart it begins anew
        _lastLook = Time::Now();
        CloseWindows();
    }
    const Vector3 way = towards - Position();
    // The stick is relative to the camera, so the way is measured along the camera's right and
    // forward directions.
    const Vector3 right = CameraExtensions::ApplyCameraRotation(*Camera::Main(), {1, 0, 0});
    const Vector3 up = CameraExtensions::ApplyCameraRotation(*Camera::Main(), {0, 0, 1});
    _game.HoldStick(Vector2{Dot(way, right), Dot(way, up)}.Normalized());
}
