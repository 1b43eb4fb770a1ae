#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"
#include "sdk/Store.hpp"

/// Hands out what the player has bought in the store, and knows whether he is a VIP. All of it works without an
/// instance; that of the scene is the one whom the store calls.
class IAPHandler final : public Component, public IBuyAdapter {
public:
    DESCRIBED(IAPHandler);

    // VIP. `VipCustomTimerService` knows until when.
    static bool HasVIP();
    /// Switches VIP on; with `addTime` on top of the time that is left.
    static void EnableVIP(bool save, int seconds, bool addTime);
    static void DisableVIP(bool save);
    /// To be called after the entries of the save were replaced from outside.
    static void ForceSyncState();
    static inline Event<> onVipEnabled, onVipDisabled;
    static inline Event<> onBuyVip; ///< after `onVipEnabled`

    // Grants
    static inline Event<const std::string&, const Product&> onProductBought; ///< its id; for goods that others hold
    void BuyProduct(const Product& product) override;
    /// An identifier that nobody knows grants nothing.
    static void BuyProduct(const std::string& productID, const Product& product);
    static void BuyGems(int count, const std::string& place);
    static void BuyCoins(int count, const std::string& place);
    static void BuyGemsByTier(int tier); ///< from 0
    static void BuyVip();
    // These stand with the packs.
    static void BuyCraftPack(const std::string& productId);
    static void BuyGoldPack(const std::string& productId);
    static void BuyContextualPack(const std::string& productId);

protected:
    void OnFirstFrame() override;

private:
    static void SetVip(bool isOn, const std::string& source);
    static bool UpdatePremiumState(const std::string& source);
};
