#include "engine/object/Component.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "upgrades/recipes/RecipesCollections.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Lets the conditions of all recipes find what they ask about in this scene.
class UpgradeRecipesInit final : public Component {
public:
    DESCRIBED(UpgradeRecipesInit);
    /// After the modules have given their panels a kind, and before anybody tests a condition.
    static constexpr int order = -3;

protected:
    void OnWake() override
    {
        const Ref recipes = RootDatabase::Get<UpgradeRecipesCollection>();
        if (!recipes) return;
        for (const Ref<UpgradeRecipe>& recipe : recipes->RecipesCollection())
            for (const UpgradeRecipe::RecipeSlot& level : recipe->Slots())
                for (const auto& condition : level.info.conditions)
                    if (condition) condition->Init();
    }
};

DESCRIBE(UpgradeRecipesInit) {}
