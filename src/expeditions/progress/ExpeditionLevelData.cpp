/*
 * Tracks the progress in one level: the goal, the quests done and the items collected. The goal
 * can be completed directly or by finding its treasures, whose found state lies in the treasure
 * objects and not in the level. `SaveData` carries the progress between the level and its saved
 * text in both directions.
 */
#include "expeditions/progress/ExpeditionLevelData.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/time/Timestamps.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "save/SaveDamage.hpp"
#include <algorithm>

DESCRIBE(DynamicGoalDescription) { FIELDS(Treasure, Name, NameLocalizationKey, Icon); }
// Leaves out `questsCompleteCount` and `IsComplete`: they are progress, and travel in the record
// of the level.
DESCRIBE(ExpeditionGoalData)
{
    FIELDS(GoalName, GoalNameLocalizationKey, Icon, UseDynamicDescription, DynamicDescriptions, questsCount,
           checkByTreasures, Treasures);
}
DESCRIBE(ResourceData) { FIELDS(Item); }
DESCRIBE(ExpeditionResourcesData) { FIELDS(AvailableResources); }
DESCRIBE(ExpeditionLevelData) { FIELDS(Label, GoalData, ResourcesData); }
DESCRIBE(ExpeditionLevelData::SaveData)
{
    FIELDS(completeQuests, IsGoalComplete, IsStarted, ExpeditionLevelStartTimestamp, SaveItems);
}

// ---- The goal

void ExpeditionGoalData::SetComplete()
{
    IsComplete = true;
    for (const auto& treasure : Treasures)
        if (!treasure->CanBeCompleteWithouGoal()) treasure->SetComplete();
}

bool ExpeditionGoalData::CheckByTreasure()
{
    // An empty list passes, as 0 is not less than 0, so `checkByTreasures` has to be looked at
    // before the call. With 3 of 4 found, nothing changes.
    if (CountFoundTreasures() < int(Treasures.size())) return false;
    SetComplete();
    return true;
}

int ExpeditionGoalData::CountFoundTreasures() const
{
    return int(std::ranges::count_if(Treasures, [](const auto& treasure) { return treasure->IsComplete(); }));
}

// The order of the list decides: if the first treasure is found and the second is not, the second
// gives the name and icon. If all are found, the last values stay.
void ExpeditionGoalData::UpdateDescription()
{
    for (const DynamicGoalDescription& description : DynamicDescriptions) {
        if (description.Treasure->IsComplete()) continue;
        GoalName = description.Name;
        GoalNameLocalizationKey = description.NameLocalizationKey;
        Icon = description.Icon;
        return;
    }
}

// ---- The record

bool ExpeditionLevelData::SaveData::IsSound() const
{
    return completeQuests >= 0 && Timestamps::IsSound(ExpeditionLevelStartTimestamp);
}

// Clears the progress but not the label, the texts of the goal or the found state of the
// treasures.
void ExpeditionLevelData::Reset()
{
    ResourcesData.CollectedResourcesData.ClearSlots();
    GoalData.questsCompleteCount = 0;
    GoalData.IsComplete = false;
    ExpeditionLevelStartTimestamp.clear();
    IsStarted = false;
}

std::string ExpeditionLevelData::Save() const
{
    // The values are matched to the fields of `SaveData` by position. Swapping the two flags would
    // still compile, but would mix them up in the save.
    return WriteRecord(
        SaveData{GoalData.questsCompleteCount, GoalData.IsComplete, IsStarted, ExpeditionLevelStartTimestamp,
                 InventoryCollectionExtension::GetSaveArray(ResourcesData.CollectedResourcesData.GetSlots())});
}

void ExpeditionLevelData::Load(const std::string& text, std::string_view key)
{
    SaveData saved;
    // An early return keeps the present values, so a caller who wants a clean level must call
    // `Reset` first.
    if (text.empty() || !SaveDamage::Read(key, saved, text)) return;
    GoalData.questsCompleteCount = saved.completeQuests;
    GoalData.IsComplete = saved.IsGoalComplete;
    ExpeditionLevelStartTimestamp = saved.ExpeditionLevelStartTimestamp;
    Timestamps::Correct(ExpeditionLevelStartTimestamp);
    IsStarted = saved.IsStarted;
    // The saved items replace the present ones. Without an `InventoryRoot` the collection stays
    // empty.
    ResourcesData.CollectedResourcesData.ClearSlots();
    if (const Ref items = RootDatabase::Get<InventoryRoot>())
        InventoryCollectionExtension::SetSaveArray(ResourcesData.CollectedResourcesData, saved.SaveItems, *items);
}
