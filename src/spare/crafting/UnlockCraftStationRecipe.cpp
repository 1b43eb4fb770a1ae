/*
 * Turns a recipe's name into its asset and unlocks it at the one station chosen in the fields. The
 * station service is looked up at each call, so nothing is kept between calls.
 */
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "engine/data/Assets.hpp"
#include "engine/object/Component.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Lets a scene unlock recipes of a station: one call for each, with its name.
class UnlockCraftStationRecipe final : public Component {
public:
    DESCRIBED(UnlockCraftStationRecipe);

    void UnlockRecipe(const std::string& recipe)
    {
        const auto* const service = DiNodeExternal::TryGet<CraftStationBehaviour>();
        if (!service) return Log::Error("CraftStationBehaviour = null", &Owner());
        // A station without data is passed over silently, unlike a missing service, and the recipe
        // is then not even looked up.
        if (auto* const station = service->GetData(_craftStation))
            station->Process().UnlockRecipe(Assets::Find<UpgradeRecipe>(recipe));
    }

private:
    CraftStationEnumType _craftStation{};
};
DESCRIBE(UnlockCraftStationRecipe)
{
    FIELDS(_craftStation);
    OPERATIONS(UnlockRecipe);
}
