/*
 * Lists the methods that animation clips can call by name.
 */
#include "player/PlayerAnimationEvents.hpp"

DESCRIBE(PlayerAnimationEvents) { OPERATIONS(OnExtraction, OnAnimEnds, OnAnimAttack, OnAttackReady, OnAnimEnd); }
