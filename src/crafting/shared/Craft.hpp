#pragma once
#include "items/inventory/InventoryCollection.hpp"

class CharacterInventoryCollection;
class IUP_Condition;
class Sprite;
class UpgradeRecipe;

/// What the workshop and the stations do with a recipe: look up product and price, take the price, hand out the
/// product. Only the first level of the recipe counts. Don't store a `Craft`: it holds a plain reference to the recipe.
class Craft {
public:
    explicit Craft(const UpgradeRecipe& recipe) : _recipe(recipe) {}

    InventoryElement& Product() const;
    int ProductCount() const;
    Sprite* Icon() const;
    InventoryCollection Cost() const;
    float Seconds() const;
    bool OffersResources() const; ///< whether missing ingredients are offered for videos or gems

    /// The name of its product in small letters, with "_" for blanks.
    std::string GetFormatName() const;
    /// The name of the video that skips its time.
    std::string GetADPlacement() const { return "ad_rewarded_workshop_skip_" + GetFormatName(); }

    IUP_Condition* FirstCondition() const; ///< none when only a blueprint or a quest unlocks it
    bool AreConditionsMet() const;         ///< false when it has no conditions

    // What concerns the player. `source`: what the change is for, as in `IInventory`.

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
