#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/MissingItems.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include "villagers/people/VillagerState.hpp"

/// Waits until any villager is cured, or is loaded as a healthy one.
class OnAnyVillagerHealed final : public Condition, public IConditionTutorial, public IConditionQuestPanelRequirement {
public:
    DESCRIBED(OnAnyVillagerHealed);

    void InitCondition(SceneObject&) override
    {
        VillagerState::OnVillagerHealed.Add(this, &Condition::CompleteCondition);
    }
    void OnDisable() override { VillagerState::OnVillagerHealed.Remove(this, &Condition::CompleteCondition); }

    void ShowTutorial() override
    {
        CameraStaticService::ShowTutorCamera(_useKey ? _tutorialTargetKey.Reference() : _tutorialTarget.Get());
    }
    std::shared_ptr<IRequirement> GetRequirements() override
    {
        return _healRecipe ? _missing.Follow(_healRecipe->GetCollection(0)) : nullptr;
    }

private:
    Ref<UpgradeRecipe> _healRecipe;   ///< the recipe whose price the quest panel lists; may be none
    Ref<SceneObject> _tutorialTarget; ///< what the hint shows
    bool _useKey = false;             ///< shows the object of `_tutorialTargetKey` as hint, not `_tutorialTarget`
    KeyReferenceObject<SceneObject> _tutorialTargetKey;

    MissingItems _missing;
};
DESCRIBE(OnAnyVillagerHealed) { FIELDS(_healRecipe, _tutorialTarget, _useKey, _tutorialTargetKey); }
