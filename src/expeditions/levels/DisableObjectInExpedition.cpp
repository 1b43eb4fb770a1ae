/*
 * Decides once whether its object stays on, either when `DisableObject` is called with a name or,
 * failing that, on the first frame with the active event.
 */
#include "expeditions/levels/DisableObjectInExpedition.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include <algorithm>

DESCRIBE(DisableObjectInExpedition)
{
    FIELDS(_expeditionData, _disableOnLevel, _expeditionNames);
    OPERATIONS(DisableObject);
}

void DisableObjectInExpedition::OnFirstFrame()
{
    if (!_isAsked) DisableObject("");
}

void DisableObjectInExpedition::DisableObject(const std::string& name)
{
    _isAsked = true;
    if (!_expeditionData) return;
    const bool isListed = std::ranges::count(_expeditionNames, name.empty() ? _expeditionData->EventName() : name) > 0;
    // With `_disableOnLevel` true, a listed event switches the object off; with false, an unlisted
    // one does. Nothing here switches it on again.
    if (isListed == _disableOnLevel) Owner().SetActive(false);
}
