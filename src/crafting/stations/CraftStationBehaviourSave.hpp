#pragma once
#include "crafting/stations/CraftStationBehaviourProcess.hpp"

/// Saves and loads the records of a station. All scenes share them.
class CraftStationBehaviourSave final : public Object {
public:
    struct SaveData {
        std::vector<CraftStationBehaviourData::RecipeSlotData> recipeSlots;
        std::vector<CraftStationBehaviourData::ProcessSlotData> processSlots;
        DESCRIBED(SaveData);
    };

    void Init(CraftStationEnumType type, CraftStationBehaviourProcess& process);
    void Save();
    void Load();
    /// Records of recipes that the game no longer has are reported and left out.
    void Apply(SaveData saved);

private:
    std::string _key;
    Ref<CraftStationBehaviourProcess> _process;
};
