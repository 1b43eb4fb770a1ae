#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/MissingItems.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include "villagers/people/VillagerState.hpp"
#include <algorithm>

/// Waits until all `_villagers` are healthy. One who is switched off counts as healthy, so he must wake before the
/// step.
class OnVillagerHealed final : public Condition,
                               public IConditionTutorial,
                               public IConditionProgressCount,
                               public IConditionQuestPanelRequirement {
public:
    DESCRIBED(OnVillagerHealed);

    void InitCondition(SceneObject&) override
    {
        if (_useKey)
            for (const auto& key : _villagerStateKeys) _villagers.emplace_back(key.Reference());
        _tempList = _villagers;
        Check();
        for (const Ref<VillagerState>& villager : _tempList) {
            villager->OnSickStateChanged.Add(this, &OnVillagerHealed::Check);
            villager->OnHealingStateChanged.Add(this, &OnVillagerHealed::Check);
        }
    }

    void ShowTutorial() override
    {
        if (!_tempList.empty() && _tempList.front()) CameraStaticService::ShowTutorCamera(&_tempList.front()->Owner());
    }
    int currentCount() const override { return maxCount() - int(_tempList.size()); }
    int maxCount() const override { return int(_villagers.size()); }
    std::shared_ptr<IRequirement> GetRequirements() override
    {
        return _healRecipe ? _missing.Follow(_healRecipe->GetCollection(0)) : nullptr;
    }

private:
    void Check()
    {
        std::erase_if(_tempList, [this](const Ref<VillagerState>& villager) {
            return !villager || !villager->Owner().IsActiveInHierarchy() || !villager->IsSick() ||
                   (_completeOnStartHealing && villager->IsHealing());
        });
        SetProgress(currentCount(), maxCount());
        if (_tempList.empty()) return CompleteCondition();
        const bool isPaid = std::ranges::all_of(_tempList, [](const auto& villager) { return villager->IsHealing(); });
        if (const auto row = isPaid ? GetRequirements() : nullptr) row->SetPreComplete();
    }

    std::vector<Ref<VillagerState>> _villagers;
    bool _useKey = false; ///< adds the villagers of `_villagerStateKeys` to `_villagers`
    std::vector<KeyReferenceObject<VillagerState>> _villagerStateKeys;
    Ref<UpgradeRecipe> _healRecipe;       ///< the recipe whose price the quest panel lists; may be none
    bool _completeOnStartHealing = false; ///< counts a villager as healthy as soon as his cure begins

    std::vector<Ref<VillagerState>> _tempList; ///< those who are still ill
    MissingItems _missing;
};
DESCRIBE(OnVillagerHealed) { FIELDS(_villagers, _useKey, _villagerStateKeys, _healRecipe, _completeOnStartHealing); }
