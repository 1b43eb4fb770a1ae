/*
 * Adds up frame time while the moving tag is held, and starts again from zero in the first frame
 * without it.
 */
#include "spare/player/character/AfkChecker.hpp"
#include "engine/time/Time.hpp"
#include "items/attributes/GameplayAttributes.hpp"

DESCRIBE(AfkChecker) { OPERATIONS(UpdateAFKState, ResetAfkState); }

void AfkChecker::OnWake() { _atrrs = Owner().GetComponentInParent<GameplayAttributes>(); }
void AfkChecker::OnFrame() { _atrrs->HasTag(GameplayTag::CharacterIsMoving) ? UpdateAFKState() : ResetAfkState(); }
void AfkChecker::UpdateAFKState() { _AFKTime += Time::Delta(); }
