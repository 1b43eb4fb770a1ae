#pragma once
#include "engine/object/Asset.hpp"

class UpgradeRecipe;

/// A list of recipes in the root database.
class RecipeList : public Asset {
public:
    DESCRIBED(RecipeList);
    const std::vector<Ref<UpgradeRecipe>>& RecipesCollection() const { return _recipesCollection; }
    /// The first recipe of that name, or none.
    UpgradeRecipe* FindElement(std::string_view recipeName) const;

protected:
    void OnEnabled() override;
    virtual bool Collects(const UpgradeRecipe& recipe) const = 0;

private:
    std::vector<Ref<UpgradeRecipe>> _recipesCollection;
    bool _autoCollectFromCurrentFolder = true; ///< adds the recipes that belong here but are not listed
};

/// All recipes, crafts included. The conditions of a recipe that is missing here are never initialised.
class UpgradeRecipesCollection final : public RecipeList {
public:
    DESCRIBED(UpgradeRecipesCollection);

protected:
    bool Collects(const UpgradeRecipe&) const override { return true; }
};

/// The recipes that produce an item. A saved craft finds its recipe here.
class WorkbenchRecipesCollection final : public RecipeList {
public:
    DESCRIBED(WorkbenchRecipesCollection);

protected:
    bool Collects(const UpgradeRecipe& recipe) const override;
};
