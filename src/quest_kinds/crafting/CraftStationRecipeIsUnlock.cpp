/*
 * Completes when the recipe's slot at a station reports `isUnlock`. InitCondition looks up the
 * station's process, subscribes Check to its unlock event, and runs Check once for a recipe
 * unlocked earlier.
 */
#include "quest_kinds/crafting/RecipeUnlockCondition.hpp"
#include "quest_kinds/crafting/StationRecipe.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Waits until a recipe of a station is unlocked, in whatever way.
class CraftStationRecipeIsUnlock final : public RecipeUnlockCondition {
public:
    DESCRIBED(CraftStationRecipeIsUnlock);

    void InitCondition(SceneObject&) override
    {
        if (!StationRecipe::Find(_type, _recipe.Get())) return;
        _crafts = &CraftStationBehaviour::Find(_type)->Process();
        _crafts->onUnlock.Add(this, &CraftStationRecipeIsUnlock::Check);
        Check();
    }

    void ForceCompleteCondition() override
    {
        // `_crafts` stays none until InitCondition has found the recipe's slot; without it the
        // step completes and nothing is unlocked.
        if (_crafts) _crafts->UnlockRecipe(_recipe.Get());
        CompleteCondition();
    }

    void ShowTutorial() override { ShowHint(_cameraTarget.Get()); }

private:
    void Check()
    {
        // Check isn't told which recipe was unlocked, so it asks the slot of this one.
        if (_crafts->GetRecipeSlot(_recipe.Get())->isUnlock) CompleteCondition();
    }

    CraftStationEnumType _type{};
    Ref<UpgradeRecipe> _recipe;
    Ref<SceneObject> _cameraTarget; ///< what the hint shows; none = the blueprint

    Ref<CraftStationBehaviourProcess> _crafts;
};
DESCRIBE(CraftStationRecipeIsUnlock) { FIELDS(_type, _recipe, _cameraTarget); }
