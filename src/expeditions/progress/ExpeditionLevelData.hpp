#pragma once
#include "items/inventory/InventoryCollection.hpp"
#include "items/inventory/InventoryCollectionExtension.hpp"

class CommonItem;
class ExpeditionTreasureType;
class Sprite;

/// The name and icon that the goal has while `Treasure` is the next one to find.
struct DynamicGoalDescription {
    Ref<ExpeditionTreasureType> Treasure;
    std::string Name, NameLocalizationKey;
    Ref<Sprite> Icon;
    DESCRIBED(DynamicGoalDescription);
};

/// The goal of a level, and how far the player has come.
struct ExpeditionGoalData {
    std::string GoalName, GoalNameLocalizationKey;
    Ref<Sprite> Icon;
    bool UseDynamicDescription = false;
    std::vector<DynamicGoalDescription> DynamicDescriptions;
    int questsCount = 0;
    bool checkByTreasures = false; ///< completes the goal when all `Treasures` are found
    std::vector<Ref<ExpeditionTreasureType>> Treasures;
    DESCRIBED(ExpeditionGoalData);

    int questsCompleteCount = 0;
    bool IsComplete = false;

    /// Completes the goal, and marks its treasures as found, except for those with `CanBeCompleteWithouGoal`: the
    /// player still has to find them himself.
    void SetComplete();
    /// Completes the goal if all treasures are found, else returns false.
    bool CheckByTreasure();
    int CountFoundTreasures() const;
    void UpdateDescription();
};

struct ResourceData {
    Ref<CommonItem> Item;
    DESCRIBED(ResourceData);
};

struct ExpeditionResourcesData {
    std::vector<ResourceData> AvailableResources; ///< what the player can find
    DESCRIBED(ExpeditionResourcesData);

    InventoryCollection CollectedResourcesData; ///< what the player has picked up
};

/// One level of an expedition: the level of an event, or the current ordinary level.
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

    bool IsStarted = false; ///< the player has entered the level
    std::string ExpeditionLevelStartTimestamp;

    void Reset();
    std::string Save() const;
    /// Reads a saved text; an empty text changes nothing. `key`: names the text in the log if it is damaged.
    void Load(const std::string& text, std::string_view key);
};
