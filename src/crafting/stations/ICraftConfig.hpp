#pragma once
#include "crafting/stations/CraftStationBehaviourData.hpp"

class CraftStationVisualConfig;

/// An asset that says what a station offers and how it looks.
class ICraftConfig {
public:
    virtual ~ICraftConfig() = default;

    /// Makes new records of the recipes, in the order in which the station lists them.
    virtual std::vector<CraftStationBehaviourData::RecipeSlotData> GetRecipesData() const = 0;
    virtual bool HasRecipe(const UpgradeRecipe* recipe) const = 0;
    virtual const CraftStationVisualConfig& GetVisualConfig() const = 0;
    /// Whether one craft runs at a time while the others wait.
    virtual bool IsUseCraftOrder() const = 0;
};
