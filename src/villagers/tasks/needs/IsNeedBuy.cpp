/*
 * Looks among the villager's data for the wish for this item and answers false if there is none or
 * it needs nothing now.
 */
#include "engine/behaviour/Task.hpp"
#include "items/elements/CommonItem.hpp"
#include "save/data/DataContainer.hpp"
#include "villagers/needs/NeedMeters.hpp"

/// Asks whether he wants to buy an item, and writes how many pieces.
class IsNeedBuy final : public ConditionTask<DataContainer> {
public:
    DESCRIBED(IsNeedBuy);

protected:
    bool OnCheck() override
    {
        const auto* const wish =
            Agent().Find<BuyDesireData>([this](const auto& data) { return data.DesireableItem == BuyItem; });
        if (!wish || !wish->IsNeedBuy()) return false;
        // Written only before a true answer; after a false one, the text of an earlier check
        // stays.
        NeedCountString.Set(std::to_string(wish->NeedCount));
        return true;
    }

private:
    Ref<CommonItem> BuyItem;
    Parameter<std::string> NeedCountString;
};
DESCRIBE(IsNeedBuy) { FIELDS(BuyItem, NeedCountString); }
