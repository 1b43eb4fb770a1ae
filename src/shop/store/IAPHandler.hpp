#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"
#include "sdk/Store.hpp"

/// Gives the player what he has bought in the store, and knows whether he is a VIP. The static functions also work in a
/// scene without an `IAPHandler`.
class IAPHandler final : public Component, public IBuyAdapter {
public:
    DESCRIBED(IAPHandler);

    // VIP: `VipCustomTimerService` switches it off when its time is over
    static bool HasVIP();
    /// Switches VIP on for `seconds`. `addTime`: true = adds them to the time that is left.
    static void EnableVIP(bool save, int seconds, bool addTime);
    static void DisableVIP(bool save);
    /// Reads from the save again whether the player is a VIP. Call this after the save was replaced, for example by the
    /// cloud's copy.
    static void ForceSyncState();
    static inline Event<> onVipEnabled, onVipDisabled;
    static inline Event<> onBuyVip; ///< raised when the player has bought VIP and got all that comes with it

    // Grants
    /// The text is the product's id. Whoever gives something for it sets the flag.
    static inline Event<const std::string&, const Product&, bool&> onProductBought;
    void BuyProduct(const Product& product) override;
    /// False when nothing was given, as when the id is unknown.
    static bool BuyProduct(const std::string& productID, const Product& product);
    static void BuyGems(int count, const std::string& place);
    static void BuyCoins(int count, const std::string& place);
    static void BuyGemsByTier(int tier); ///< `tier`: from 0
    static void BuyVip();
    // Defined in PackGrants.cpp; false when nothing was given
    static bool BuyCraftPack(const std::string& productId);
    static bool BuyGoldPack(const std::string& productId);
    static bool BuyContextualPack(const std::string& productId);

protected:
    void OnFirstFrame() override;

private:
    static void SetVip(bool isOn, const std::string& source);
    static bool UpdatePremiumState(const std::string& source);
};
