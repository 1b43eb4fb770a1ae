#include "player/arrow/NavmeshArrow.hpp"
#include "engine/render/Line.hpp"
#include "engine/time/Time.hpp"
#include "navigation/Ladder.hpp"
#include "world/World.hpp"
#include <algorithm>

DESCRIBE(NavmeshArrow) { FIELDS(_updateDelay, _animateSpeed, _dontModifyY, _lineRenderer, _navmeshMask); }

static constexpr float arrowReach = 1; ///< metres from a target that count as there

void NavmeshArrow::OnEnabled() { _lineRenderer->SetEnabled(true); }

void NavmeshArrow::OnDisabled()
{
    _lineRenderer->SetEnabled(false);
    _lineRenderer->SetPoints({});
    _findTarget = {};
    _currentDelay = 0;
}

void NavmeshArrow::OnFrame()
{
    constexpr float kneeHeight = 0.4f; // metres
    if (!_findTarget) return;
    _target = _findTarget();
    if (!_target) return _lineRenderer->SetPoints({});
    _lineRenderer->patternOffset = Repeat(_lineRenderer->patternOffset - _animateSpeed * Time::Delta(), 1);
    if (_currentDelay > 0) {
        _currentDelay -= Time::Delta();
        return;
    }
    _currentDelay = _updateDelay;
    std::vector<Vector3> points = CalculatePath().corners;
    if (points.empty()) return;
    points.front() = Owner().GetPosition();
    for (Vector3& point : points) point.y += _dontModifyY ? kneeHeight : Owner().GetPosition().y;
    _lineRenderer->SetPoints(std::move(points));
}

NavigationPath NavmeshArrow::CalculatePath()
{
    const NavigationPath direct = FindPathTo(*_target);
    if (direct.corners.empty() || Distance(direct.corners.back(), *_target) <= arrowReach) return direct;
    const SceneObject* ladder = FindLadderEnd();
    return ladder ? FindPathTo(ladder->GetPosition()) : direct;
}

NavigationPath NavmeshArrow::FindPathTo(Vector3 point)
{
    constexpr float ownReach = 25;      // metres that he may stand beside the mesh
    constexpr float worthATurn = 0.25f; // metres; for less the arrows don't turn to another way while he walks
    const NavigationFilter onFoot{.areas = _navmeshMask, .usesLinks = false};
    const auto goal = Navigation::NearestPoint(point, arrowReach, onFoot);
    const auto origin = Navigation::NearestPoint(Owner().GetPosition(), ownReach, onFoot);
    if (!goal || !origin) return {};
    NavigationPath there = Navigation::FindPath(*origin, *goal, onFoot);
    if (there.isPartial) return there;
    // On wide ground each search may miss the shortest way, but seldom both do.
    NavigationPath back = Navigation::FindPath(*goal, *origin, onFoot);
    const float longest = there.Length() + (_showsWayBack ? worthATurn : -worthATurn);
    _showsWayBack = !back.isPartial && back.Length() < longest;
    if (!_showsWayBack) return there;
    std::ranges::reverse(back.corners);
    return back;
}

/// Finds the ladder end that is nearest to the target, among those on the player's level.
const SceneObject* NavmeshArrow::FindLadderEnd() const
{
    const Ref world = World::GetActualWorld();
    if (!world) return nullptr;
    const SceneObject* nearest = nullptr;
    for (const Ref<Ladder>& ladder : world->All<Ladder>()) {
        if (!ladder) continue;
        const SceneObject& end = ladder->GetClosestPoint(Owner().GetPosition());
        if (!nearest || Distance(end.GetPosition(), *_target) < Distance(nearest->GetPosition(), *_target))
            nearest = &end;
    }
    return nearest;
}
