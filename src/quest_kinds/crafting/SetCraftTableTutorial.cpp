#include "crafting/workshop/CraftTableTutorialService.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// From the start of the step, a hand leads the player through one craft when he opens the workshop.
class SetCraftTableTutorial final : public GameAction {
public:
    DESCRIBED(SetCraftTableTutorial);

    void OnStartAction(SceneObject&) override
    {
        if (conditionValidator && conditionValidator->IsDone()) return; // he has crafted without it
        if (const Ref tutorial = DiNodeExternal::Get<CraftTableTutorialService>())
            tutorial->SetTutorial(_recipe.Get(), _hasFreeSkip, _typeTutorial);
    }
    void FireAction() override {}

private:
    /// `Full`: ends when he has the product; `OnlySelectSlot`: when the craft has begun.
    CraftTableTutorialService::TypeTutorial _typeTutorial{};
    Ref<UpgradeRecipe> _recipe; ///< none = the plank
    bool _hasFreeSkip = false;  ///< lets him skip the craft's time once for nothing
};
DESCRIBE(SetCraftTableTutorial) { FIELDS(_typeTutorial, _recipe, _hasFreeSkip); }
