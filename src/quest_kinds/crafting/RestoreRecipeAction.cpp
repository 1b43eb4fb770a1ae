#include "crafting/shared/Craft.hpp"
#include "crafting/workshop/CraftTableInit.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/crafting/StationRecipe.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/conditions/Condition.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// A step needs something that can be crafted only once: if the player has lost it, he may craft it again.
class RestoreRecipeAction : public GameAction {
public:
    DESCRIBED(RestoreRecipeAction);

    void FireAction() override {}

protected:
    void InitCondition(SceneObject& owner) const
    {
        if (_condition) _condition->InitCondition(owner);
    }

    bool IsMissed(const UpgradeRecipe& recipe, int count) const
    {
        if (_condition && _condition->IsDone()) return false;
        return Craft::Bag() && !Craft::Bag()->Has(&Craft(recipe).Product(), count);
    }

private:
    std::shared_ptr<Condition> _condition; ///< met = he has used it as he should; may be none
};
DESCRIBE(RestoreRecipeAction) { FIELDS(_condition); }

/// At the workshop.
class EnableCraftRecipe final : public RestoreRecipeAction {
public:
    DESCRIBED(EnableCraftRecipe);

    void OnStartAction(SceneObject& owner) override
    {
        InitCondition(owner);
        const Ref record = DiNodeExternal::Get<CraftTableInit>();
        if (!record) return;
        if (record->IsLoad())
            Restore();
        else
            record->onLoad.Add(this, &EnableCraftRecipe::Restore);
    }

private:
    void Restore()
    {
        UICraftTable& table = *UIManager::GetModule<UICraftTable>();
        const UpgradeRecipe* const recipe = _craftRecipe.Get();
        if (table.IsMaxRecipeCraftCount(recipe) && !table.GetRecipeSlot(recipe) && IsMissed(*recipe, _neededCount))
            table.EraseRecipeCraftCount(recipe);
    }

    Ref<UpgradeRecipe> _craftRecipe;
    int _neededCount = 1;
};
DESCRIBE(EnableCraftRecipe) { FIELDS(_craftRecipe, _neededCount); }

/// At a station.
class CraftStationRestoreRecipe final : public RestoreRecipeAction {
public:
    DESCRIBED(CraftStationRestoreRecipe);

    void OnStartAction(SceneObject& owner) override
    {
        InitCondition(owner);
        const auto* const slot = StationRecipe::Find(_type, _recipe.Get());
        if (!slot || !slot->IsMaxCraft() || !IsMissed(*_recipe, _neededHasPlayerCount)) return;
        CraftStationBehaviourProcess& crafts = CraftStationBehaviour::Find(_type)->Process();
        if (!crafts.GetProcessSlot(_recipe.Get())) crafts.RestoreRecipe(_recipe.Get());
    }

private:
    CraftStationEnumType _type{};
    Ref<UpgradeRecipe> _recipe;
    int _neededHasPlayerCount = 1;
};
DESCRIBE(CraftStationRestoreRecipe) { FIELDS(_type, _recipe, _neededHasPlayerCount); }
