/*
 * Lists which values of a pickup's jump can be authored.
 */
#include "resources/pickups/ResourceJumpSettings.hpp"

DESCRIBE(ResourceJumpSettings) { FIELDS(Duration, JumpHeight, StartAngleRange, DropRadiusRange, DropCurve); }
