/*
 * Holds the names that the game passes as `place` when it asks for an ad. The start of each name
 * tells the kind of ad: "ad_interstitial_" or "ad_rewarded_".
 */
#pragma once

/// The moments at which the game shows ads. Some features make up further names after the same pattern.
struct AdvertisingTags {
    static constexpr const char* Interstitial_Craft = "ad_interstitial_craft";
    static constexpr const char* Interstitial_Extract = "ad_interstitial_extract";
    static constexpr const char* Interstitial_CleanSand = "ad_interstitial_clean_sand";
    static constexpr const char* Interstitial_Upgrade = "ad_interstitial_upgrade";
    static constexpr const char* Interstitial_AFK = "ad_interstitial_afk";
    static constexpr const char* Rewarded_RestoreEnergy = "ad_rewarded_restore_energy";
    static constexpr const char* Rewarded_SuperHoover = "ad_rewarded_super_hoover";
    static constexpr const char* Rewarded_SuperPickaxe = "ad_rewarded_super_pickaxe";
    static constexpr const char* Rewarded_GoldChest = "ad_rewarded_gold_chest";
    // The text says "pick_up_monowheel", which the constant's name leaves out, so the texts can't
    // be derived from the names of the constants.
    static constexpr const char* Rewarded_Monowheel = "ad_rewarded_pick_up_monowheel";
    static constexpr const char* Rewarded_Get_Gems = "ad_rewarded_get_gems";
};
