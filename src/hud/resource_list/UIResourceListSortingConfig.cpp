/*
 * Tells whether an item is kept out of the list, by a linear search that finds nothing in an empty
 * black list.
 */
#include "hud/resource_list/UIResourceListSortingConfig.hpp"
#include "items/elements/CommonItem.hpp"
#include <algorithm>

DESCRIBE(UIResourceListSortingConfig) { FIELDS(_blackList, _orderList); }

bool UIResourceListSortingConfig::IsContainsBlackList(const CommonItem* item) const
{
    return std::find(_blackList.begin(), _blackList.end(), item) != _blackList.end();
}
