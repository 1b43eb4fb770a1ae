#pragma once

#include "quests/branches/ConditionFactory.hpp"
#include "quests/branches/ConditionsGenerationConfig.hpp"
#include "quests/branches/QuestBranchSMH.hpp"
#include "quests/panel/QuestInfo.hpp"

class BranchQuestsLevelEvents;
class IExportCondition;
class IInventory;
class ShowQuestPanel;

/// A side line of quests, played one after the other. All scenes read the same record of how far the player has come. A
/// quest that is played in this scene is built as a step; any other is only shown on the quest panel.
class QuestBranchController final : public Object {
public:
    DESCRIBED(QuestBranchController);

    struct BranchConfig {
        Ref<ConditionsGenerationConfig> Config;
        ::ConditionValidatorSettings ConditionValidatorSettings;
        ::GameActionSettings GameActionSettings;
        /// Shows the hint for quests of other scenes; may be missing if all are played here.
        std::shared_ptr<::QuestBranchSMH> QuestBranchSMH;
        Ref<SceneObject> Parent; ///< parent of the steps; must not lie below a quest line
        std::string BranchSaveKey;
        /// The names of the quests that are played in this scene. Ignored if each quest lists its scenes itself.
        std::vector<std::string> SceneActivatedQuests;
        DESCRIBED(BranchConfig);
    };
    struct BranchSaveData {
        int CurrentQuestID = 0;
        bool IsDone = false;
        bool IsSound() const { return CurrentQuestID >= 0; }
        DESCRIBED(BranchSaveData);
    };

    /// `OnActiveQuestStarted` is raised only for quests that are played in this scene.
    Event<> OnActiveQuestStarted, OnQuestStarted;
    Event<> OnQuestComplete;   ///< raised while the completed quest is still the current one
    Event<> OnQuestValidation; ///< despite the name, raised when a quest has become the current one
    Event<> OnComplete;

    /// Starts the branch, at the quest at which the player stopped.
    void InitBranch();
    void InitBranch(BranchConfig config);
    void LoadData(); ///< reads how far the player has come; `InitBranch` does so, too
    void SetComplete();
    /// Stops the branch, but keeps its record. To be called when the step that runs the branch ends.
    void Abandon();
    /// For testers: passes the current quest. Does nothing if the quest has not begun yet.
    void DebugComplete();
    void ShowSMH() const;

    bool IsComplete() const { return _isComplete; }
    int CurrentQuestID() const { return _currentQuestID; }
    int QuestsCount() const { return int(_branchConfig.Config->Elements().size()); }
    const std::string& GetQuestName(int index) const { return _branchConfig.Config->Elements().at(index).Name(); }
    const std::string& GetQuestName() const { return GetQuestName(_currentQuestID); }

    /// The number of the branch's first quest in the reports to analytics.
    int MainQuestBranchID() const { return _mainQuestBranchID; }
    void SetMainQuestBranchID(int id) { _mainQuestBranchID = id; }

    // For other scenes
    /// The condition of the current quest that other scenes can rebuild; may be none.
    const IExportCondition* FindExportCondition() const;
    std::string ExportCondition() const; ///< text from which other scenes rebuild that condition; may be empty
    std::string GetSMHMap() const;       ///< path of the current quest's scene; may be empty

private:
    using Slot = ConditionsGenerationConfig::ElementConfigSlot;

    void SaveData();

    void GenerateNextQuest();
    bool IsPlayedHere(const Slot& slot) const;
    void CreateActivatedQuest(const Slot& slot);
    void ActivateQuest();
    void OnQuestCompleted();
    void GoOn();

    void CreateReadQuest(const Slot& slot);
    void ShowReadQuest();
    void OnChangeInventory();
    void EndReadQuest();

    BranchConfig _branchConfig;
    int _mainQuestBranchID = 0;

    int _currentQuestID = 0;
    bool _isLoaded = false, _isComplete = false;
    std::shared_ptr<BranchQuestsLevelEvents> _levelEvents;
    Ref<ConditionValidator> _activatedQuest;

    // For a quest that is only shown
    /// Shows the quest, and owns its waits and subscriptions.
    std::shared_ptr<ShowQuestPanel> _panelAction;
    Ref<SceneObject> _detachedStep; ///< holds the quest's conditions; never switched on
    ShowData _showData;
    Ref<IInventory> _playerInventory;
};
