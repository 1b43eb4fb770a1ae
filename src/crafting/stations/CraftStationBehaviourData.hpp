#pragma once
#include "engine/object/Describe.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// The records of a station: what it offers, and what it is working on.
class CraftStationBehaviourData {
public:
    /// In a save this is only a number, by which no recipe can be found. So each record also has a `recipeName`.
    struct RecipeReference : Ref<UpgradeRecipe> {
        using Ref::Ref;
        RecipeReference() = default;
        int instanceID = 0;
        DESCRIBED(RecipeReference);
    };

    struct RecipeSlotData {
        RecipeReference recipe = {};
        int toggleType = 0; ///< the tab under which the recipe is listed
        bool isUnlock = false, showNewMarker = false;
        int countCraft = 0;     ///< how often the player has started this craft
        int maxCountCraft = -1; ///< -1 = no limit
        std::string recipeName = {};
        DESCRIBED(RecipeSlotData);

        bool IsMaxCraft() const { return maxCountCraft != -1 && countCraft >= maxCountCraft; }
    };

    struct ProcessSlotData {
        RecipeReference recipe = {};
        bool isReadyGet = false;
        bool isPause = false;            ///< the craft waits for its turn
        float allTime = 0, lostTime = 0; ///< seconds that the craft takes, and how many of them are left
        int secondsSkipped = 0;          ///< seconds that skips took off; `wholeTime` after a skip to the end
        int gemsConsumedForSkip = 0;
        std::string recipeName = {};
        DESCRIBED(ProcessSlotData);

        static constexpr float wholeTime = -1;

        bool IsEmpty() const { return !recipe; }
        /// Whether a craft runs or waits here. When the time of a craft is up, this stays true for one more frame.
        bool IsProcess() const { return recipe && !isReadyGet; }
        bool IsComplete() const { return isReadyGet; }
        void RemoveLostTime(float seconds); ///< `wholeTime` takes off all that is left
    };

    /// Empty without a recipe.
    static std::string GetADPlacement(const UpgradeRecipe* recipe, const std::string& adPlacementBase);
};
