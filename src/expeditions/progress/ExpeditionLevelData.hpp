#pragma once
#include "items/inventory/InventoryCollection.hpp"
#include "items/inventory/InventoryCollectionExtension.hpp"

class CommonItem;
class ExpeditionTreasureType;
class Sprite;

/// What the goal is called for as long as one treasure is the first that is missing.
struct DynamicGoalDescription {
    Ref<ExpeditionTreasureType> Treasure;
    std::string Name, NameLocalizationKey;
    Ref<Sprite> Icon;
    DESCRIBED(DynamicGoalDescription);
};

/// What the player is to do on a level, and how far he has come.
struct ExpeditionGoalData {
    std::string GoalName, GoalNameLocalizationKey;
    Ref<Sprite> Icon;
    bool UseDynamicDescription = false;
    std::vector<DynamicGoalDescription> DynamicDescriptions;
    int questsCount = 0;
    bool checkByTreasures = false; ///< it is met when all `Treasures` are found
    std::vector<Ref<ExpeditionTreasureType>> Treasures;
    DESCRIBED(ExpeditionGoalData);

    int questsCompleteCount = 0;
    bool IsComplete = false;

    /// Completes the goal. With it those treasures count as found that cannot be found by themselves.
    void SetComplete();
    /// When all treasures are found, it completes and says so.
    bool CheckByTreasure();
    int CountFoundTreasures() const;
    void UpdateDescription();
};

struct ResourceData {
    Ref<CommonItem> Item;
    DESCRIBED(ResourceData);
};

struct ExpeditionResourcesData {
    std::vector<ResourceData> AvailableResources; ///< what can be found
    DESCRIBED(ExpeditionResourcesData);

    InventoryCollection CollectedResourcesData; ///< what he has picked up
};

/// One level of an expedition: that of an event, or whichever ordinary one is due.
struct ExpeditionLevelData {
    struct SaveData {
        int completeQuests = 0;
        bool IsGoalComplete = false;
        bool IsStarted = false;
        std::string ExpeditionLevelStartTimestamp;
        std::vector<InventoryCollectionExtension::SaveItem> SaveItems;
        bool IsSound() const;
        DESCRIBED(SaveData);
    };

    std::string Label; ///< the event's key; empty = an ordinary level
    ExpeditionGoalData GoalData;
    ExpeditionResourcesData ResourcesData;
    DESCRIBED(ExpeditionLevelData);

    bool IsStarted = false; ///< he has entered it
    std::string ExpeditionLevelStartTimestamp;

    void Reset();
    std::string Save() const;
    /// An empty text leaves it as it is. `key`: of the entry that holds the text, for the report of damage.
    void Load(const std::string& text, std::string_view key);
};
