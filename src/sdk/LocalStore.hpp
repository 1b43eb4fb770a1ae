#pragma once
#include "engine/object/Ref.hpp"
#include "sdk/Store.hpp"
#include <vector>

/// Stands in for the store on a device without one. It takes no money, asks for no data and uses no network: a sheet
/// shows the price from "content/store.json", and the player confirms or cancels.
class LocalStore final : public Store {
public:
    static LocalStore& Get();
    LocalStore();
    std::string DebugName() const override { return "LocalStore"; }

    /// What happens when the game asks for a purchase.
    enum class Purchases {
        ShowSheet,
        AreConfirmed, ///< each purchase succeeds at once
        AreDeclined,
        GoOn, ///< the purchase stays open until `Confirm` or `Fail`
    };
    Purchases purchases = Purchases::ShowSheet;
    /// Reports a product as paid for, now or in an earlier run of the game: the player gets it.
    void Confirm(const std::string& id);
    void Fail(PurchaseFailure reason);

    /// Adds a product, such as one of the server's offers.
    void AddProduct(Product product);

    const Product* FindProduct(std::string_view id) const override;
    void SetBuyAdapter(IBuyAdapter& adapter) override;
    bool IsBusy() const override { return !_runningId.empty(); }
    void Purchase(const std::string& id, const std::string& source, OnEnd onEnd) override;

private:
    void ShowSheet(const Product& product);
    void Deliver();
    void End(std::optional<PurchaseFailure> failure);

    std::vector<Product> _products;
    std::vector<Product> _paid; ///< products that are paid for, but not yet handed out
    Ref<IBuyAdapter> _adapter;
    std::string _runningId;
    OnEnd _onEnd;
};
