/*
 * Hands the animator the number of the blade's motion, or -1 when `state` is false, whatever
 * `animId` says.
 */
#include "obstacles/machines/bulldozer/BulldozerFrontToolController.hpp"
#include "engine/animation/Animator.hpp"

DESCRIBE(BulldozerFrontToolController) { FIELDS(_type, _animator); }

void BulldozerFrontToolController::StartTool(bool state, int animId) const
{
    if (_type == BulldozerToolType::Animated) _animator->SetInt("animId", state ? animId : -1);
}
