#pragma once
#include "engine/object/Component.hpp"
#include "upgrades/UpgradeRecipe.hpp"

/// Sells the levels of one thing. So far it only knows the price of the first.
class UpgradePanel final : public Component {
public:
    DESCRIBED(UpgradePanel);
    /// The cost of the level that is on sale.
    InventoryCollection GetRecipeCollection() const;

private:
    Ref<UpgradeRecipe> _recipe;
};
