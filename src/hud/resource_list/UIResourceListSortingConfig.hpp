#pragma once
#include "engine/object/Asset.hpp"

class CommonItem;

/// Which of the carried items the player sees, and in which order.
class UIResourceListSortingConfig final : public Asset {
public:
    DESCRIBED(UIResourceListSortingConfig);
    const std::vector<Ref<CommonItem>>& GetItems() const { return _orderList; }
    bool IsContainsBlackList(const CommonItem* item) const;

private:
    std::vector<Ref<CommonItem>> _blackList; ///< items that are never shown
    std::vector<Ref<CommonItem>> _orderList; ///< items from the top down; all others stand below them
};
