#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "sdk/Store.hpp"
#include "shop/store/PurchaseType.hpp"

class Text;

/// A button that buys one product of the store, and shows its price. `IAPHandler` hands out the goods, even if the
/// button is gone by then.
class PurchaseSlot final : public Component {
public:
    DESCRIBED(PurchaseSlot);

    SceneEvent<> onVisible, onPressed;
    SceneEvent<> onSucceeded; ///< raised when the player has got the goods and they are saved
    SceneEvent<PurchaseFailure> onFailed;

    const std::string& ProductId() const { return _productId; }
    void SetProductId(const std::string& productId);
    void SetPurchaseType(PurchaseType type) { SetProductId(ProductIdOf(type)); }
    /// Where the player has found the button, for reports.
    void SetAnalyticsSource(const std::string& source) { _analyticsSource = source; }

    /// Nothing happens while another purchase runs.
    void Purchase();

protected:
    void OnEnabled() override;
    void OnFrame() override;

private:
    void ShowPrice();

    std::string _productId;
    std::string _analyticsSource;
    Ref<Text> _priceText;
};
