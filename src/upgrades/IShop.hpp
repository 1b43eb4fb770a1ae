#pragma once

class InventoryCollection;

/// What panels and timers ask of the shop, which stands above them.
class IShop {
public:
    static const IShop& Get(); ///< the shop defines it

    virtual bool HasVIP() const = 0;
    virtual int SkipVideosLeft() const = 0; ///< today
    /// `isAllowed`: the recipe agrees. Developers may offer everything.
    virtual bool MayOffer(bool isAllowed) const = 0;
    /// Whether any of these can be had for videos or gems.
    virtual bool SellsAnyOf(const InventoryCollection& items) const = 0;
    /// Opens the window that sells what the player lacks of this price.
    virtual void OfferMissing(const InventoryCollection& price) const = 0;

protected:
    ~IShop() = default;
};
