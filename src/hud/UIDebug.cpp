/*
 * Lists `Console` as the panel's one described field.
 */
#include "hud/UIDebug.hpp"

DESCRIBE(UIDebug) { FIELDS(Console); }
