/*
 * Turns speed into a share of the spline's length each frame, and places the object there.
 */
#include "engine/animation/SplineFollower.hpp"
#include "engine/animation/Spline.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(SplineFollower::Key) { FIELDS(start, end); }
DESCRIBE(SplineFollower)
{
    FIELDS(spline, follow, followSpeed, rotationOffset, keys, onEndReached);
    OPERATIONS(Rebuild, SetPercent);
}

void SplineFollower::Rebuild()
{
    if (spline) spline->Rebuild();
}

void SplineFollower::SetPercent(float percent)
{
    // Kept even without a spline, so `OnEnabled` can apply it later.
    _percent = Clamp01(percent);
    if (!spline) return;
    Owner().SetPosition(spline->PositionAt(_percent));
    Owner().SetRotation(Quaternion::Look(spline->DirectionAt(_percent)) * Quaternion::Euler(rotationOffset));
}

/// Or it would be seen for one picture where the scene has it.
void SplineFollower::OnEnabled()
{
    if (follow) SetPercent(_percent);
}

void SplineFollower::OnFrame()
{
    if (!follow || !spline || _percent >= 1) return;
    const float length = spline->Length();
    // At 2 metres a second, 0.1 seconds on 10 metres add 0.02. A spline without length counts as
    // finished, which avoids dividing by zero.
    SetPercent(length > 0 ? _percent + followSpeed * Time::Delta() / length : 1);
    if (_percent >= 1) onEndReached();
}
