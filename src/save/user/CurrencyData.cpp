/*
 * Describes a currency asset's fields: type, both icons and the description.
 */
#include "save/user/CurrencyData.hpp"
#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(CurrencyData) { FIELDS(type, icon, disabledIcon, description); }
