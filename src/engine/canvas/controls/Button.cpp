/*
 * Lists the click event and the Escape setting as the button's fields, and `Click` as its
 * operation.
 */
#include "engine/canvas/controls/Button.hpp"

DESCRIBE(Button)
{
    FIELDS(onClick, _answersToEscape);
    OPERATIONS(Click);
}
