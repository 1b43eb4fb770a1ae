#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(Sprite) { FIELDS(_size); }
