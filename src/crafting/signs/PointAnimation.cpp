/*
 * Starts the pulse once on waking; later calls merely switch the mark's visibility. At the start,
 * hiding comes last and so wins.
 */
#include "crafting/signs/PointAnimation.hpp"
#include "crafting/shared/CraftViews.hpp"

DESCRIBE(PointAnimation)
{
    FIELDS(_activateOnStart, _deactivateOnStart, _loops, _delayRestart, _point);
    OPERATIONS(SetEnableAnimation);
}

void PointAnimation::OnWake() { CraftViews::Pulse(*_point, _delayRestart).Repeat(_loops); }

void PointAnimation::OnFirstFrame()
{
    if (_activateOnStart) SetEnableAnimation(true);
    if (_deactivateOnStart) SetEnableAnimation(false);
}
