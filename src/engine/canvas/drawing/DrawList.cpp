#include "engine/canvas/drawing/DrawList.hpp"

DESCRIBE(TextOutline) { FIELDS(color, width); }
