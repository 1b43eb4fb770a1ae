#include "buildings/work_places/Shop.hpp"
#include "engine/behaviour/Task.hpp"
#include "items/elements/CommonItem.hpp"
#include "save/data/DataContainer.hpp"
#include "villagers/needs/NeedMeters.hpp"

/// Buys as many pieces as he wants, and waits for the end of the sale. Fails if the shop can't sell him so many.
class BuyInShop final : public ActionTask<DataContainer> {
public:
    DESCRIBED(BuyInShop);

protected:
    void OnExecute() override { _sale = nullptr; }

    void OnUpdate() override
    {
        if (_sale || !Shop) return;
        auto* const wish =
            Agent().Find<BuyDesireData>([this](const auto& data) { return data.DesireableItem == BuyItem; });
        if (!wish || !Shop->IsCanBuy(wish->NeedCount)) return EndAction(false);
        wish->Replenish(1);
        _sale = MakeOwned<Object>();
        Shop->Buy(Agent().Owner().GetPosition() + Vector3::up, wish->NeedCount, [this, sale = Ref(_sale.get())] {
            if (sale) EndAction(true);
        });
    }

private:
    Ref<CommonItem> BuyItem;
    Required<Ref<::Shop>> Shop;

    std::shared_ptr<Object> _sale; ///< the sale of this run; the end of an older sale is ignored
};
DESCRIBE(BuyInShop) { FIELDS(BuyItem, Shop); }
