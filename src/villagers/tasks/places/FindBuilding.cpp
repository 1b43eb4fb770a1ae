/*
 * Goes through the buildings of the current world in one pass and ends at once, with success only
 * on a match.
 */
#include "buildings/construction/Building.hpp"
#include "engine/behaviour/Task.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "world/World.hpp"

/// Finds the scene's first building whose panel is of a certain kind.
class FindBuilding final : public ActionTask<> {
public:
    DESCRIBED(FindBuilding);

protected:
    void OnExecute() override
    {
        const auto& all = Ref(World::GetActualWorld())->All<::Building>();
        const auto found = std::ranges::find_if(
            all, [this](const auto& each) { return each && each->upgradePanel()->UPType() == BuildingType; });
        // A miss writes null, so a building from an earlier run does not stay there, and the task
        // fails.
        Building.Set(found == all.end() ? nullptr : found->Get());
        EndAction(bool(Building));
    }

private:
    Required<Ref<::Building>> Building;
    UPEnumType BuildingType = UPEnumType::None;
};
DESCRIBE(FindBuilding) { FIELDS(Building, BuildingType); }
