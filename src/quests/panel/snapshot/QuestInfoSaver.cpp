/*
 * Writes the current quest step into one save entry whenever the panel's info changes, a quest
 * completes or the component is disabled. Save takes the step from the sequence and the displayed
 * data from the panel, and stores both as one record. It clears the entry when no quest is to be
 * shown elsewhere, and leaves it untouched when there is nothing to go by.
 */
#include "engine/platform/Log.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/snapshot/QuestIconsCollection.hpp"
#include "quests/panel/snapshot/QuestSaveData.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveServicePrefs.hpp"
#include "ui/UIManager.hpp"

/// Stands beside the main quest line and keeps in the save what the quest panel shows, for the `QuestInfoLoader` of
/// other scenes.
class QuestInfoSaver final : public Component {
public:
    DESCRIBED(QuestInfoSaver);

protected:
    void OnWake() override
    {
        _sequence = GetComponent<ValidatorsSequence>();
        _sequence->OnQuestComplete.Add(this, &QuestInfoSaver::Save);
        _questInfo = UIManager::GetModule<UIQuestInfo>();
        if (_questInfo) _questInfo->OnQuestInfoUpdate.Add(this, &QuestInfoSaver::Save);
    }
    void OnDisabled() override { Save(); }

private:
    void Save()
    {
        ConditionValidator* step = _sequence->lastActivatedQuest();
        // Before a step has been activated, the existing entry stays as it is.
        if (!step) return;
        // QuestInfoLoader stops at an empty text, so this withdraws the step from other scenes.
        if (step->IsDone() || std::ranges::count(_exludeQuests, Ref(step)))
            return SaveServicePrefs::SetString(QuestSaveData::saveKey, "");
        const auto shown = _questInfo ? _questInfo->GetQuestSerializedInfo() : std::nullopt;
        if (!shown) return;

        WarnOfUnlisted(shown->iconKey);
        const ConditionArray& conditions = step->conditionArray();
        const QuestSaveData data{conditions.ExportConditions(), WriteRecord(*shown),
                                 conditions.ExportFirstConditionScenePath()};
        SaveServicePrefs::SetString(QuestSaveData::saveKey, WriteRecord(data));
    }

    void WarnOfUnlisted(const std::string& icon)
    {
        // The exchange stores the new icon and yields the old one, so saving "Wood" twice in a row
        // searches the list once.
        if (icon.empty() || std::exchange(_icon, icon) == icon) return;
        const Ref listed = RootDatabase::Get<QuestIconsCollection>();
        if (listed && !listed->FindIcon(icon))
            Log::Warning("\"Quest Icons\" lack \"" + icon + "\", so other scenes show this step without it", this);
    }

    std::vector<Ref<ConditionValidator>> _exludeQuests; ///< during these, other scenes show no quest

    Ref<ValidatorsSequence> _sequence;
    Ref<UIQuestInfo> _questInfo;
    std::string _icon; ///< the icon that the panel has shown last
};
DESCRIBE(QuestInfoSaver) { FIELDS(_exludeQuests); }
