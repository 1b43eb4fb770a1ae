#include "engine/canvas/controls/Button.hpp"

DESCRIBE(Button)
{
    FIELDS(onClick);
    OPERATIONS(Click);
}
