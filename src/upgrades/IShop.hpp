#pragma once

class InventoryCollection;

/// What panels and timers ask of the shop. They may not include the shop's headers, so the shop implements this
/// interface.
class IShop {
public:
    static const IShop& Get(); ///< defined in `ShopOfUpgrades.cpp`

    virtual bool HasVIP() const = 0;
    virtual int SkipVideosLeft() const = 0; ///< how many more timers the player can skip for a video today
    /// Whether missing items may be offered. `isAllowed`: whether the recipe allows it. A switch in the developer's
    /// panel can allow it, too.
    virtual bool MayOffer(bool isAllowed) const = 0;
    /// Whether any of the items can be had for videos or gems.
    virtual bool SellsAnyOf(const InventoryCollection& items) const = 0;
    /// Opens the window that sells what the player lacks of this price.
    virtual void OfferMissing(const InventoryCollection& price) const = 0;

protected:
    ~IShop() = default;
};
