#pragma once
#include "engine/object/Asset.hpp"

class UpgradeRecipe;

/// A list of recipes in the root database.
class RecipeList : public Asset {
public:
    DESCRIBED(RecipeList);
    const std::vector<Ref<UpgradeRecipe>>& RecipesCollection() const { return _recipesCollection; }
    /// The first one of that name; none when there is none.
    UpgradeRecipe* FindElement(std::string_view recipeName) const;

protected:
    void OnEnabled() override;
    virtual bool Collects(const UpgradeRecipe& recipe) const = 0;

private:
    std::vector<Ref<UpgradeRecipe>> _recipesCollection;
    bool _autoCollectFromCurrentFolder = true; ///< recipes of its kind that are not listed follow by themselves
};

/// All recipes, crafts included: only these have their conditions initialised.
class UpgradeRecipesCollection final : public RecipeList {
public:
    DESCRIBED(UpgradeRecipesCollection);

protected:
    bool Collects(const UpgradeRecipe&) const override { return true; }
};

/// The recipes that produce an item. Saves find a craft here.
class WorkbenchRecipesCollection final : public RecipeList {
public:
    DESCRIBED(WorkbenchRecipesCollection);

protected:
    bool Collects(const UpgradeRecipe& recipe) const override;
};
