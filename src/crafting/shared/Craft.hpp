#pragma once
#include "items/inventory/InventoryCollection.hpp"

class CharacterInventoryCollection;
class IUP_Condition;
class Sprite;
class UpgradeRecipe;

/// What the workshop and the stations need to know about a recipe, of which only the first level counts. Made for a
/// single call, and not kept.
class Craft {
public:
    explicit Craft(const UpgradeRecipe& recipe) : _recipe(recipe) {}

    InventoryElement& Product() const;
    int ProductCount() const;
    Sprite* Icon() const;
    InventoryCollection Cost() const;
    float Seconds() const;
    bool OffersResources() const; ///< whether missing items can be had for videos or gems

    /// The name of its product in small letters, with "_" for blanks.
    std::string GetFormatName() const;
    /// The name of the video that skips its time.
    std::string GetADPlacement() const { return "ad_rewarded_workshop_skip_" + GetFormatName(); }

    IUP_Condition* FirstCondition() const; ///< none when only a blueprint or a quest unlocks it
    bool AreConditionsMet() const;         ///< false when it has no conditions

    // What concerns the player. `source`: the origin of the product, which his inventory reports.

    static CharacterInventoryCollection* Bag(); ///< none in a scene without a player
    bool IsAffordable() const;
    void Pay(const std::string& source) const;
    /// Gives the player the product, even if his bag is full. A tool that he already has rises by one tier, whatever
    /// the count.
    void GiveProduct(const std::string& source) const { GiveProduct(source, ProductCount()); }
    void GiveProduct(const std::string& source, int count) const;

private:
    const UpgradeRecipe& _recipe;
};
