#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Object.hpp"
#include <functional>
#include <optional>

/// Something that the store sells.
struct Product {
    std::string id;
    std::string price; ///< as the player reads it, such as "$0.99"
};

enum class PurchaseFailure : int { Cancelled, Declined, UnknownProduct };
ENUM_NAMES(PurchaseFailure, Cancelled, Declined, UnknownProduct)

/// Who hands out what was paid for.
class IBuyAdapter {
public:
    virtual ~IBuyAdapter() = default;
    /// The goods are the player's, and saved, when it returns.
    virtual void BuyProduct(const Product& product) = 0;
};

/// The store of the device. It runs one purchase at a time.
class Store : public Object {
public:
    static Store& Get();
    using OnEnd = std::function<void(std::optional<PurchaseFailure>)>; ///< none = it has succeeded

    virtual const Product* FindProduct(std::string_view id) const = 0; ///< none when it has no such product
    /// What was paid while there was no adapter is handed to the next one.
    virtual void SetBuyAdapter(IBuyAdapter& adapter) = 0;

    virtual bool IsBusy() const = 0;
    /// To be called only while it is not busy. The end may come inside the call; after a success the adapter is done.
    /// `source`: where the player has found the offer.
    virtual void Purchase(const std::string& id, const std::string& source, OnEnd onEnd) = 0;
};
