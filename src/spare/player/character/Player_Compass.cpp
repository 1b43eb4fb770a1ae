/*
 * Every frame this draws a straight two-point line from just above the player towards the target,
 * or switches off the line's object when there is nothing to show. One flag rules it all: it is
 * read from the save in the first frame or set by SetDisable, and while it is set, frames draw
 * nothing and new targets are ignored.
 */
#include "spare/player/character/Player_Compass.hpp"
#include "engine/render/Line.hpp"
#include "kernel/space/Flat.hpp"
#include "save/SaveServicePrefs.hpp"

DESCRIBE(Player_Compass)
{
    FIELDS(_lineRenderer);
    OPERATIONS(SetTarget, ClearTarget, SetDisable);
}

static constexpr std::string_view compassKey = "arrowTutorialDisable";

Ref<Line> Player_Compass::LineRenderer() const { return _lineRenderer; }

void Player_Compass::OnFirstFrame()
{
    _isDisable = SaveServicePrefs::GetInt(compassKey) == 1;
    if (_isDisable) _lineRenderer->Owner().SetActive(false);
}

void Player_Compass::OnFrame()
{
    constexpr Vector3 lift{0, 1.05f, 0};
    if (_isDisable) return;
    const Vector3 start = Owner().GetPosition() + lift;
    // Height is left out: a target 3 m ahead and 4 m up counts as 3 m away.
    const Vector3 way = _target ? Flat(_target->GetPosition() - start) : Vector3::zero;
    // The target is tested as well, because without one the zero way would still pass a
    // _hideDistance of 0.
    const bool isShown = _target && way.Length() >= _hideDistance;
    _lineRenderer->Owner().SetActive(isShown);
    if (isShown) _lineRenderer->SetPoints({start, start + way});
}

void Player_Compass::SetNewTarget(SceneObject* target, float minDistance)
{
    if (_isDisable) return;
    _target = target;
    _hideDistance = minDistance;
}

void Player_Compass::ClearTarget(SceneObject* target)
{
    if (_target == target) SetNewTarget(nullptr, 0);
}

void Player_Compass::SetDisable()
{
    _isDisable = true;
    _lineRenderer->Owner().SetActive(false);
    SaveServicePrefs::SetInt(compassKey, 1);
}
