#include "engine/canvas/text/TextStyle.hpp"

DESCRIBE(TextStyle) { FIELDS(size, minSize, isBold, wraps, lineSpacing, horizontal, vertical, overflow); }
