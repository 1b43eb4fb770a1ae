/*
 * Reads the saved quest step, rebuilds its conditions and shows it on this scene's quest panel.
 * Both entry points follow one sequence: Begin, LoadConditionData, the custom tutorial,
 * LoadQuestPanelData, FinalTune. The order matters, because the later steps ask whether
 * LoadedValidator exists, and FinalTune relies on the quest info and counts that
 * LoadQuestPanelData has read. Afterwards the Loaded object stays in the engine's shared storage,
 * and its callbacks follow the progress and the inventory.
 */
#include "quests/panel/snapshot/QuestInfoLoader.hpp"
#include "engine/Engine.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "save/SaveServicePrefs.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(QuestInfoLoader) {}

/// The step that was loaded last. It keeps the panel up to date until the next one takes its place.
class QuestInfoLoader::Loaded final : public Object {
public:
    /// Returns none without a saved step or a panel.
    static Loaded* Begin();
    void LoadConditionData(SceneObject* parent, const SceneObject* quest);
    void LoadQuestPanelData();
    void FinalTune();

    QuestSaveData saved;
    Ref<UIQuestInfo> panel;
    Ref<ConditionValidator> LoadedValidator; ///< none when no condition has travelled

private:
    void OnConditionProgress();
    void OnChangeInventory();

    Ref<CharacterInventoryCollection> _playerInventory;
    QuestInfo _questInfo;
    ShowData _showData;
};

void QuestInfoLoader::Load(SceneObject* parent, const SceneObject* quest, SceneObject* smhPoint)
{
    Loaded* loaded = Loaded::Begin();
    if (!loaded) return;
    loaded->LoadConditionData(parent, quest);
    // Has to come after LoadConditionData, because a rebuilt validator means that the tutorial is
    // not replaced.
    if (smhPoint && !loaded->LoadedValidator) loaded->panel->SetCustomTutorial(*smhPoint);
    loaded->LoadQuestPanelData();
    loaded->FinalTune();
}

std::optional<QuestSaveData> QuestInfoLoader::TryLoadWithCustomSMH(SceneObject& parent, const SceneObject* quest,
                                                                   std::function<void()> onSmhClick,
                                                                   bool loadOnlyAsRead)
{
    Loaded* loaded = Loaded::Begin();
    if (!loaded) return {};
    // Without this call LoadedValidator stays none, so a step that is only read takes
    // `onSmhClick`, if given, and follows no progress.
    if (!loadOnlyAsRead) loaded->LoadConditionData(&parent, quest);
    if (onSmhClick && !loaded->LoadedValidator) loaded->panel->SetCustomTutorial(parent, std::move(onSmhClick));
    loaded->LoadQuestPanelData();
    loaded->FinalTune();
    return loaded->saved;
}

QuestInfoLoader::Loaded* QuestInfoLoader::Loaded::Begin()
{
    const auto loaded = MakeOwned<Loaded>();
    loaded->panel = UIManager::GetModule<UIQuestInfo>();
    const std::string text = SaveServicePrefs::GetString(QuestSaveData::saveKey);
    // An absent panel, an empty entry and a record that cannot be read all end here, before the
    // step loaded earlier is replaced.
    if (!loaded->panel || text.empty() || !SaveDamage::Read(QuestSaveData::saveKey, loaded->saved, text))
        return nullptr;
    // The shared slot keeps the object alive after this function returns; without it the raw
    // pointer would dangle.
    Engine::Get().Shared<std::shared_ptr<Loaded>>() = loaded;
    return loaded.get();
}

void QuestInfoLoader::Loaded::LoadConditionData(SceneObject* parent, const SceneObject* quest)
{
    if (saved.ConditionInfoSerialized.empty()) return;
    SceneObject& step = SceneObject::Create("Loaded condition", parent);
    // The conditions go in while the object is inactive, so that the validator starts with them in
    // place.
    step.SetActive(false);
    LoadedValidator = &step.AddComponent<ConditionValidator>();
    LoadedValidator->conditionArray().ImportConditions(saved.ConditionInfoSerialized);
    step.SetActive(true);
    LoadedValidator->conditionArray().onComplete.Add(this, [this] { panel->Complete(); });
    if (quest) quest->Copy(parent);
}

void QuestInfoLoader::Loaded::LoadQuestPanelData()
{
    QuestSerializedInfo shown;
    ReadRecord(shown, saved.QuestInfoSerialized);
    _questInfo = shown.ToQuestInfo();
    _showData.requirements = shown.CreateRequirements();
    if (LoadedValidator) {
        // Catches a step that was already done before `onComplete` had a listener; such a step is
        // not shown.
        if (LoadedValidator->IsDone()) return;
        const auto counts = LoadedValidator->conditionArray().GetConditions<IConditionProgressCount>();
        _showData.progressCounts.assign(counts.begin(), counts.end());
    }
    panel->Show(_showData);
    panel->ContentUpdate(_questInfo);
}

void QuestInfoLoader::Loaded::FinalTune()
{
    if (LoadedValidator && (_questInfo.showProgressBar || !_showData.progressCounts.empty())) {
        LoadedValidator->conditionArray().onProgress.Add(this, &Loaded::OnConditionProgress);
        // Progress made before the subscription raised no call here, so the panel is brought up to
        // date once by hand.
        OnConditionProgress();
    }
    _playerInventory = DiNodeExternal::TryGet<CharacterInventoryCollection>("player-inventory-collection");
    if (!_playerInventory) return;
    _playerInventory->OnChanged.Add(this, &Loaded::OnChangeInventory);
    OnChangeInventory();
}

void QuestInfoLoader::Loaded::OnConditionProgress()
{
    if (_questInfo.showProgressBar) _questInfo.progress = LoadedValidator->Progress();
    panel->ContentUpdate(_questInfo);
}

void QuestInfoLoader::Loaded::OnChangeInventory()
{
    QuestResourcesRequirment::CountMissing(_showData.requirements, *_playerInventory);
}
