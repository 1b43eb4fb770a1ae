/*
 * Passes the switch on to the arrow that it looked up on waking.
 */
#include "player/arrow/NavMeshArrowActivator.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/arrow/NavmeshArrow.hpp"

DESCRIBE(NavMeshArrowActivator) {}

void NavMeshArrowActivator::OnWake() { _navmeshArrow = DiNodeExternal::Get<NavmeshArrow>(); }

void NavMeshArrowActivator::SetActivate(bool enable, const SceneObject* target)
{
    _navmeshArrow->SetEnabled(enable);
    // Switching off needs no target, since the arrow then forgets its own.
    if (enable && target) _navmeshArrow->SetTarget(target->GetPosition());
}
