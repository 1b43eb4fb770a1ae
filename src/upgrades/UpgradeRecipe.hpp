#pragma once
#include "engine/object/Asset.hpp"
#include "items/inventory/InventoryCollection.hpp"

/// What each level of something costs. It knows no timers or conditions yet.
class UpgradeRecipe final : public Asset {
public:
    DESCRIBED(UpgradeRecipe);
    struct Recipe {
        Ref<InventoryElement> item;
        int count = 1;
        DESCRIBED(Recipe);
    };
    struct RecipeSlot {
        std::vector<Recipe> recipe;
        DESCRIBED(RecipeSlot);
    };

    /// The cost of a level, counted from 0; empty when there is no such level.
    InventoryCollection GetCollection(int level) const;

private:
    std::vector<RecipeSlot> _levels;
};
