/*
 * Describes `onClick2` and the click operation; `onClick` is not among the described fields.
 */
#include "spare/ui/widgets/UiRewardAdButton.hpp"

DESCRIBE(UiRewardAdButton)
{
    FIELDS(onClick2);
    OPERATIONS(OnClick);
}
