#pragma once
#include "engine/object/Component.hpp"
#include "sdk/Store.hpp"

class Text;

/// The sheet on which the player confirms or cancels a purchase from the `LocalStore`.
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
