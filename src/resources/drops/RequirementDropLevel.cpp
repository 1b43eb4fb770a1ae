/*
 * Serves drop lists from a table: GetReqDrop picks the entry for a level, and the other lookups
 * build on its choice.
 */
#include "resources/drops/RequirementDropLevel.hpp"
#include "items/elements/CommonItem.hpp"
#include <algorithm>

DESCRIBE(RequirementDropLevel::Item) { FIELDS(item, count, lastHitDrop); }
DESCRIBE(RequirementDropLevel::Drop) { FIELDS(items, level); }
DESCRIBE(RequirementDropLevel) { FIELDS(_drop); }

const RequirementDropLevel::Drop& RequirementDropLevel::GetReqDrop(int level) const
{
    if (_drop.empty()) throw std::runtime_error("The drop table " + name + " is empty");
    const auto found = std::ranges::find(_drop, level, &Drop::level);
    // With entries for levels 3, 1 and 5, level 4 gets the entry of level 1, not that of 3.
    return found != _drop.end() ? *found : *std::ranges::min_element(_drop, {}, &Drop::level);
}

std::vector<Ref<CommonItem>> RequirementDropLevel::GetObjects(int level) const
{
    std::vector<Ref<CommonItem>> objects;
    for (const Item& entry : GetNeededDropList(level)) objects.push_back(entry.item);
    return objects;
}
