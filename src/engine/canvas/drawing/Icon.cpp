/*
 * Lists the fields that describe an icon: its model, two angles and two switches.
 */
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/render/models/Model.hpp"

DESCRIBE(Icon) { FIELDS(model, fromRight, fromAbove, isPortrait, isLarge); }
