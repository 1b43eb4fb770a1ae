#pragma once

#include "quests/branches/ConditionFactory.hpp"
#include "quests/branches/ConditionsGenerationConfig.hpp"
#include "quests/branches/QuestBranchSMH.hpp"
#include "quests/panel/QuestInfo.hpp"

class BranchQuestsLevelEvents;
class IExportCondition;
class IInventory;
class ShowQuestPanel;

/// A side line of quests, one at a time, whose place all scenes share. A quest that is played in this scene is built as
/// a step; any other is only shown on the quest panel.
class QuestBranchController final : public Object {
public:
    DESCRIBED(QuestBranchController);

    struct BranchConfig {
        Ref<ConditionsGenerationConfig> Config;
        ::ConditionValidatorSettings ConditionValidatorSettings;
        ::GameActionSettings GameActionSettings;
        std::shared_ptr<::QuestBranchSMH> QuestBranchSMH; ///< may be missing where all quests are played here
        Ref<SceneObject> Parent;                          ///< of the steps; not below a quest line
        std::string BranchSaveKey;
        std::vector<std::string> SceneActivatedQuests; ///< played in this scene, unless the quests name their scenes
        DESCRIBED(BranchConfig);
    };
    struct BranchSaveData {
        int CurrentQuestID = 0;
        bool IsDone = false;
        bool IsSound() const { return CurrentQuestID >= 0; }
        DESCRIBED(BranchSaveData);
    };

    Event<> OnActiveQuestStarted, OnQuestStarted; ///< the first only for a quest that is played here
    Event<> OnQuestComplete;                      ///< while it is still the current one
    Event<> OnQuestValidation;                    ///< the current quest has been built or read
    Event<> OnComplete;

    /// Goes on where the player stopped.
    void InitBranch();
    void InitBranch(BranchConfig config);
    void LoadData(); ///< once; for those who ask before it has begun
    void SetComplete();
    /// To be called when nobody waits for it any more, such as when its step is skipped. Its record stays.
    void Abandon();
    /// Passes one quest, unless that is still waiting for its delay.
    void DebugComplete();
    void ShowSMH() const;

    bool IsComplete() const { return _isComplete; }
    int CurrentQuestID() const { return _currentQuestID; }
    int QuestsCount() const { return int(_branchConfig.Config->Elements().size()); }
    const std::string& GetQuestName(int index) const { return _branchConfig.Config->Elements().at(index).Name(); }
    const std::string& GetQuestName() const { return GetQuestName(_currentQuestID); }

    /// The level as which its first quest is reported.
    int MainQuestBranchID() const { return _mainQuestBranchID; }
    void SetMainQuestBranchID(int id) { _mainQuestBranchID = id; }

    // For other scenes
    const IExportCondition* FindExportCondition() const; ///< of the quest that is played here; may be none
    std::string ExportCondition() const;                 ///< what that condition exports; may be empty
    std::string GetSMHMap() const;                       ///< path of the current quest's scene; may be empty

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

    // Of a quest that is only shown
    std::shared_ptr<ShowQuestPanel> _panelAction; ///< owns all that waits and listens for it
    Ref<SceneObject> _detachedStep;               ///< holds its conditions; never switched on
    ShowData _showData;
    Ref<IInventory> _playerInventory;
};
