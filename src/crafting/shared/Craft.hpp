#pragma once
#include "items/inventory/InventoryCollection.hpp"

class CharacterInventoryCollection;
class IUP_Condition;
class Sprite;
class UpgradeRecipe;

/// A recipe as the workshop and the stations read it: only its first level counts. Made for one call.
class Craft {
public:
    explicit Craft(const UpgradeRecipe& recipe) : _recipe(recipe) {}

    InventoryElement& Product() const;
    int ProductCount() const;
    Sprite* Icon() const;
    InventoryCollection Cost() const;
    float Seconds() const;
    bool OffersResources() const; ///< what he lacks can be had for videos or gems

    /// The name of its product in small letters, with "_" for blanks.
    std::string GetFormatName() const;
    /// The name of the video that skips its time.
    std::string GetADPlacement() const { return "ad_rewarded_workshop_skip_" + GetFormatName(); }

    IUP_Condition* FirstCondition() const; ///< none when only a blueprint or a quest unlocks it
    bool AreConditionsMet() const;         ///< false without any

    // The player's side of it. `source`: what his bag is told.

    static CharacterInventoryCollection* Bag(); ///< none in a scene without a player
    bool IsAffordable() const;
    void Pay(const std::string& source) const;
    /// Finds room even in a full bag. Equipment that he has rises by one tier, whatever the count.
    void GiveProduct(const std::string& source) const { GiveProduct(source, ProductCount()); }
    void GiveProduct(const std::string& source, int count) const;

private:
    const UpgradeRecipe& _recipe;
};
