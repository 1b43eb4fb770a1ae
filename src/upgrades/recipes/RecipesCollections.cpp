/*
 * Keeps recipe lists that are searched by name. On enabling, a list completes itself with the
 * recipes that `Assets` finds and the subclass accepts through `Collects`.
 */
#include "upgrades/recipes/RecipesCollections.hpp"
#include "engine/data/Assets.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <algorithm>

DESCRIBE(RecipeList) { FIELDS(_recipesCollection, _autoCollectFromCurrentFolder); }
DESCRIBE(UpgradeRecipesCollection) {}
DESCRIBE(WorkbenchRecipesCollection) {}

void RecipeList::OnEnabled()
{
    if (!_autoCollectFromCurrentFolder) return;
    // Names are the identity here: a recipe whose name is already listed is not added.
    for (UpgradeRecipe* recipe : Assets::FindAll<UpgradeRecipe>())
        if (Collects(*recipe) && !FindElement(recipe->name)) _recipesCollection.push_back(recipe);
}

UpgradeRecipe* RecipeList::FindElement(std::string_view recipeName) const
{
    const auto found = std::ranges::find_if(_recipesCollection,
                                            [&](const auto& recipe) { return recipe && recipe->name == recipeName; });
    return found == _recipesCollection.end() ? nullptr : found->Get();
}

bool WorkbenchRecipesCollection::Collects(const UpgradeRecipe& recipe) const
{
    // The first level alone decides, and a recipe without levels is no craft.
    return !recipe.Slots().empty() && recipe.Slots().front().info.addCraftItem;
}
