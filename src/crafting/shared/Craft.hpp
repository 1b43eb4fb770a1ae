#pragma once
#include "items/inventory/InventoryCollection.hpp"

class CharacterInventoryCollection;
class IUP_Condition;
class Sprite;
class UpgradeRecipe;

/// A recipe as the workshop and the stations need it. Tells its product and its price, takes the price from the player,
/// and gives him the product. Only the first level of the recipe counts. Don't store a `Craft`: it holds a plain
/// reference to the recipe.
class Craft {
public:
    explicit Craft(const UpgradeRecipe& recipe) : _recipe(recipe) {}

    InventoryElement& Product() const;
    int ProductCount() const;
    Ref<Sprite> Icon() const;
    InventoryCollection Cost() const;
    float Seconds() const;
    bool OffersResources() const; ///< whether missing ingredients are offered for videos or gems

    /// The product's name in small letters, with "_" in place of blanks.
    std::string GetFormatName() const;
    /// The ad placement of the video that skips the craft's time.
    std::string GetADPlacement() const { return "ad_rewarded_workshop_skip_" + GetFormatName(); }

    IUP_Condition* FirstCondition() const; ///< none if only a blueprint or a quest unlocks the recipe
    bool AreConditionsMet() const;         ///< also false for a recipe without conditions

    // These work on the player's bag. `source`: what the change is for, as in `IInventory`.

    static Ref<CharacterInventoryCollection> Bag(); ///< none in a scene without a player
    bool IsAffordable() const;
    void Pay(const std::string& source) const;
    /// Gives the player the product, even if his bag is full. A tool that he already has rises by one tier, whatever
    /// the count; at its last tier he gets the price back.
    void GiveProduct(const std::string& source) const { GiveProduct(source, ProductCount()); }
    void GiveProduct(const std::string& source, int count) const;

private:
    const UpgradeRecipe& _recipe;
};
