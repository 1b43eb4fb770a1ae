/*
 * Numbers the products and gives the store id for each. `IAPHandler` goes back from id to number
 * through `ENUM_NAMES` and compares the number with the first and last member of a kind. The
 * members of a kind must therefore stay together and in order, a new one must also be listed in
 * `ENUM_NAMES`, and renaming one changes its id.
 */
#pragma once
#include "engine/object/Describe.hpp"
#include "kernel/utilities/KeyText.hpp"

/// The kinds of products. The store knows each by its name, except for the coin tiers: the player buys those with gems.
// clang-format off
enum class PurchaseType : int {
    // Starts at 1 because `IAPHandler` uses 0 for an unknown id.
    VIP = 1,
    // These are 2 to 7. The distance from `GemsTier1` is the index into `ShopGemsCount`:
    // `GemsTier4` is 5, so its index is 3.
    GemsTier1, GemsTier2, GemsTier3, GemsTier4, GemsTier5, GemsTier6,
    // 8 to 13, which no range in `IAPHandler::BuyProduct` covers.
    CoinsTier1, CoinsTier2, CoinsTier3, CoinsTier4, CoinsTier5, CoinsTier6,
    CraftPackTier1, CraftPackTier2, CraftPackTier3, CraftPackTier4, CraftPackTier5, CraftPackTier6, CraftPackTier7,
    CraftPackTier8, CraftPackTier9, CraftPackTier10, CraftPackTier11, CraftPackTier12, CraftPackTier13,
    CraftPackTier14, CraftPackTier15, CraftPackTier16, CraftPackTier17, CraftPackTier18, CraftPackTier19,
    CraftPackTier20, CraftPackTier21, CraftPackTier22, CraftPackTier23, CraftPackTier24, CraftPackTier25,
    CraftPackTier26,
    // Pickaxes and hoovers are tested as one range, 1000 to 1103, so a number in the gap between
    // them also goes to `BuyGoldPack`.
    GoldPickaxe3d = 1000, GoldPickaxe5d, GoldPickaxe7d, GoldPickaxe30d,
    GoldHoover3d = 1100, GoldHoover5d, GoldHoover7d, GoldHoover30d,
    // `IAPHandler` names the first and last of these, so one added after `ContextualHay` needs a
    // new upper end there.
    ContextualGoldenChest = 1500, ContextualFirstAidKit, ContextualGasCan, ContextualCardholder,
    ContextualExtinguisher, ContextualAloe, ContextualHay
};
// clang-format on
ENUM_NAMES(PurchaseType, VIP, GemsTier1, GemsTier2, GemsTier3, GemsTier4, GemsTier5, GemsTier6, CoinsTier1, CoinsTier2,
           CoinsTier3, CoinsTier4, CoinsTier5, CoinsTier6, CraftPackTier1, CraftPackTier2, CraftPackTier3,
           CraftPackTier4, CraftPackTier5, CraftPackTier6, CraftPackTier7, CraftPackTier8, CraftPackTier9,
           CraftPackTier10, CraftPackTier11, CraftPackTier12, CraftPackTier13, CraftPackTier14, CraftPackTier15,
           CraftPackTier16, CraftPackTier17, CraftPackTier18, CraftPackTier19, CraftPackTier20, CraftPackTier21,
           CraftPackTier22, CraftPackTier23, CraftPackTier24, CraftPackTier25, CraftPackTier26, GoldPickaxe3d,
           GoldPickaxe5d, GoldPickaxe7d, GoldPickaxe30d, GoldHoover3d, GoldHoover5d, GoldHoover7d, GoldHoover30d,
           ContextualGoldenChest, ContextualFirstAidKit, ContextualGasCan, ContextualCardholder, ContextualExtinguisher,
           ContextualAloe, ContextualHay)

inline std::string ProductIdOf(PurchaseType type) { return TextOfKey(type); }
