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

/// Gives the player what he has paid for.
class IBuyAdapter {
public:
    virtual ~IBuyAdapter() = default;
    /// Gives the player the goods and saves them before it returns. From then on never hand out this payment again,
    /// even if it can't be closed at once. Throws when nothing could be given or saved: then end the purchase as
    /// `Cancelled`, leave the payment open, and hand it out again at the next start.
    virtual void BuyProduct(const Product& product) = 0;
};

/// The store of the device. It runs one purchase at a time, and answers on the game's own thread.
class Store : public Object {
public:
    static Store& Get();
    using OnEnd = std::function<void(std::optional<PurchaseFailure>)>; ///< none = the purchase has succeeded

    virtual const Product* FindProduct(std::string_view id) const = 0;
    /// From now on `adapter` hands out what is paid for. It gets at once what was paid before, but nothing for which an
    /// adapter has thrown in this run. It ends with its scene, so hold it by a `Ref`.
    virtual void SetBuyAdapter(IBuyAdapter& adapter) = 0;

    virtual bool IsBusy() const = 0;
    /// Call this only while the store is not busy. `onEnd` may be called before this returns. If `onEnd` reports
    /// success, the player has the goods already. A payment that takes days ends as `Cancelled`; the goods come all the
    /// same. `source`: where the player found the offer.
    virtual void Purchase(const std::string& id, const std::string& source, OnEnd onEnd) = 0;
};
