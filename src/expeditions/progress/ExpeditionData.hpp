#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "expeditions/LocationType.hpp"
#include "expeditions/progress/ExpeditionInfoData.hpp"
#include "expeditions/progress/ExpeditionLevelData.hpp"
#include "save/scenes/SceneReference.hpp"
#include <optional>

/// An expedition: one place of the world map, and the player's progress there. The player can play any number of
/// ordinary levels, because their layouts repeat. A quest can start an event. The event's own level is then played in
/// place of an ordinary one. Saves and tables know the expedition by the name of the asset. Its progress is read in
/// each new scene and written with each save.
class ExpeditionData final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(ExpeditionData);
    struct SaveData {
        int Level = 0;
        std::string Event;
        bool NeedEraseProgress = false;
        bool IsDisableEnter = false;
        std::string DisableEnterText, EnterLocalizationKey;
        std::string LevelData;               ///< the record of the current level
        std::vector<std::string> LevelsData; ///< the records of the event levels
        DESCRIBED(SaveData);
    };

    // ---- The place

    LocationType GetLocationType() const { return _locationType; }
    const std::string& ExpeditionName() const { return _expeditionName; } ///< the name that the player sees
    const std::string& ExpeditionLocalizationKey() const { return _expeditionLocalizationKey; }
    const SceneReference& ExpeditionScene() const { return _sceneReference; }
    const ExpeditionInfoData& InfoData() const { return _expeditionInfoData; }
    const std::vector<ResourceData>& DefaultResources() const { return DefaultAvailableResources; }
    int MaxLevels() const { return _maxLevels; }
    int EnergyRequired() const { return _energyRequired; }

    // ---- Its locks

    bool DisableGrindLevels() const { return _disableGrindLevels; }
    /// False if the place can only be visited during an event, and no event is active.
    bool IsAvailableToEnter() const { return !_disableGrindLevels || !Current().Label.empty(); }
    bool IsDisableEnter = false; ///< whether a quest has locked the place
    std::string DisableEnterText = comingSoon, EnterLocalizationKey;
    void SetDisableEnter(bool state, const std::string& text, const std::string& key);
    void SetDisableText(const std::string& text, const std::string& key);

    // ---- The counter of levels

    int Level() const { return _level; } ///< counted from 0
    int DisplayLevel() const { return _level + 1; }
    void SetLevel(int level);
    void LevelUp(); ///< also ends the event, if one is active
    /// Whether the objects of the previous level must still be erased from the save.
    bool EraseSceneProgress() const { return _eraseSceneProgress; }
    void ResetEraseFlag() { _eraseSceneProgress = false; }
    /// The layouts in the order in which they are played. The order is the same on every device, and no layout comes
    /// twice in a row.
    std::vector<int> GetShuffledLevels() const;
    int GetLoopedLevel(int level) const;

    // ---- Events

    const std::string& EventName() const { return _currentEventName; } ///< empty = none is active
    int EventsCount() const { return int(_eventsLevelsData.size()); }
    const std::string& GetEventLabel(int index) const { return _eventsLevelsData.at(index).Label; }
    int GetIndexLevelData(std::string_view label) const; ///< the event's index; also 0 when no event has this key
    ExpeditionLevelData* GetExpeditionLevel(std::string_view key); ///< may be none
    void EnableEvent(const std::string& key);
    /// Ends the level of this event; with the number of an ordinary layout, from 0, the level that has it, if that
    /// stays as he has left it. Whoever comes to live at home calls it, so that nobody waits for him there any more.
    void EndLevel(const std::string& level);
    void ResetEvent();
    // Both log an error if there is no such event.
    bool IsEventStarted(std::string_view key);
    bool IsEventGoalComplete(std::string_view key);

    // ---- The current level

    /// Call this each time the player enters the level.
    void StartLevel();
    void ResetStartedFlag();

    const std::string& GoalName() const { return Goal().GoalName; }
    const std::string& GoalLocalizationKey() const { return Goal().GoalNameLocalizationKey; }
    Ref<Sprite> GoalIcon() const;
    bool UseDynamicDescription() const { return Goal().UseDynamicDescription; }
    /// Gives the goal the name and icon of the first treasure that is still missing.
    void UpdateGoalDescription() { Current().GoalData.UpdateDescription(); }
    bool IsGoalComplete() const { return Goal().IsComplete; }
    void SetGoalComplete() { Current().GoalData.SetComplete(); }

    bool IsCheckByTreasuresEnabled() const { return Goal().checkByTreasures; }
    int TreasuresCount() const { return int(Goal().Treasures.size()); }
    int TreasuresCompleteCount() const { return Goal().CountFoundTreasures(); }
    float GetNormalizedTargetProgress() const;
    /// Completes the goal if all treasures are found, else returns false.
    bool CheckByTreasure() { return Current().GoalData.CheckByTreasure(); }

    int QuestsCount() const { return Goal().questsCount; }
    int QuestsCompleteCount() const { return Goal().questsCompleteCount; }
    void SetQuestCompleteCount(int count) { Current().GoalData.questsCompleteCount = count; }
    float GetNormalizedProgress() const;

    /// What the player can find in the level. If the level has no list of its own, returns `DefaultResources`.
    const std::vector<ResourceData>& AvailableResources() const;
    const InventoryCollection& CollectedResources() const { return Current().ResourcesData.CollectedResourcesData; }
    void TrackCollectedItem(CommonItem& item, int count);
    void ClearCollectedResources() { Current().ResourcesData.CollectedResourcesData.ClearSlots(); }

    std::string ExportExpeditionStartAnalyticsJson() const;
    std::string ExportExpeditionCompleteAnalyticsJson() const;

    // ---- The record in the save, and the row in the table

    void Load();
    void Save();
    void ResetSaves();
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

protected:
    void OnEnabled() override;

private:
    static constexpr const char* comingSoon = "COMING SOON";

    ExpeditionLevelData& Current() { return _currentEvent ? _eventsLevelsData[*_currentEvent] : _defaultLevel; }
    const ExpeditionLevelData& Current() const { return const_cast<ExpeditionData*>(this)->Current(); }
    const ExpeditionGoalData& Goal() const { return Current().GoalData; }
    std::optional<int> FindEvent(std::string_view key) const;
    ExpeditionLevelData* RequireEvent(std::string_view key);
    void MakeEventCurrent();
    void ResetLevels();
    std::string GetKey() const { return "expedition_" + name + ".data"; }

    LocationType _locationType = LocationType::Home;
    std::string _expeditionName, _expeditionLocalizationKey;
    int _maxLevels = 1; ///< number of ordinary layouts
    int _energyRequired = 0;
    bool _disableGrindLevels = false; ///< allows visits only during an event
    SceneReference _sceneReference;
    std::vector<ResourceData> DefaultAvailableResources;
    std::vector<ExpeditionLevelData> _eventsLevelsData; ///< saves list the events in this order, so it must not change
    ExpeditionInfoData _expeditionInfoData;

    std::string _authoredLocalizationKey; ///< `EnterLocalizationKey` before any quest has changed it
    int _level = 0;
    std::string _currentEventName;
    bool _eraseSceneProgress = false;
    ExpeditionLevelData _defaultLevel;
    std::optional<int> _currentEvent; ///< index of the event that is played now; none = an ordinary level
};
