#pragma once
#include "engine/object/Component.hpp"
#include "sdk/Store.hpp"

class Text;

/// What `LocalStore` shows in place of a payment.
class LocalStoreSheet final : public Component {
public:
    DESCRIBED(LocalStoreSheet);

    void Ask(const Product& product);
    void Confirm();
    void Cancel();

protected:
    void OnDestroyed() override;

private:
    Ref<Text> _priceText;
    std::string _productId; ///< empty once the player has answered
};
