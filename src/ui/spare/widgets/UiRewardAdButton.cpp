/*
 * Describes `UiRewardAdButton` with the field `onClick2` and the operation `OnClick`.
 */
#include "ui/spare/widgets/UiRewardAdButton.hpp"

DESCRIBE(UiRewardAdButton)
{
    FIELDS(onClick2);
    OPERATIONS(OnClick);
}
