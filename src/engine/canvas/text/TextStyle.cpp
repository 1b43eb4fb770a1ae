/*
 * Describes TextStyle by naming its fields for the DESCRIBE macro.
 */
#include "engine/canvas/text/TextStyle.hpp"

DESCRIBE(TextStyle) { FIELDS(size, minSize, isBold, hasMarkup, wraps, lineSpacing, horizontal, vertical, overflow); }
