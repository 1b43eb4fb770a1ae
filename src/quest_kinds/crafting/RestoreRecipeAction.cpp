#include "crafting/shared/Craft.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/object/Routines.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "quest_kinds/crafting/StationRecipe.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/conditions/Condition.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// The base of actions for steps that need something which can be crafted only once. If the player has lost it, they
/// let him craft it again.
class RestoreRecipeAction : public GameAction {
public:
    DESCRIBED(RestoreRecipeAction);

protected:
    void InitCondition(SceneObject& owner) const
    {
        if (_condition) _condition->InitCondition(owner);
    }

    bool IsMissed(const UpgradeRecipe& recipe, int count) const
    {
        if (_condition && _condition->IsMetNow()) return false;
        return Craft::Bag() && !Craft::Bag()->Has(&Craft(recipe).Product(), count);
    }

private:
    std::shared_ptr<Condition> _condition; ///< once this is met, he no longer needs the item; may be none
};
DESCRIBE(RestoreRecipeAction) { FIELDS(_condition); }

/// Lets the player craft a lost item again at the workshop. Looks when the step begins, and each time that he gives one
/// away.
class EnableCraftRecipe final : public RestoreRecipeAction {
public:
    DESCRIBED(EnableCraftRecipe);

    void OnStartAction(SceneObject& owner) override
    {
        InitCondition(owner);
        StartRoutine(*this, RestoreWhenLoaded());
        if (Craft::Bag()) Craft::Bag()->OnSlotChanged.Add(this, &EnableCraftRecipe::OnSlotChanged);
    }

    void FireAction() override
    {
        if (Craft::Bag()) Craft::Bag()->OnSlotChanged.Remove(this, &EnableCraftRecipe::OnSlotChanged);
    }
    bool EndsWithStep() const override { return true; }

private:
    Routine RestoreWhenLoaded()
    {
        constexpr int framesForPanelsToLoad = 4; // before, a machine that has got its wrench looks as if it had none
        for (int i = 0; i < framesForPanelsToLoad; ++i) co_await NextFrame{};
        Restore();
    }

    void OnSlotChanged(const ChangeArgs& change)
    {
        if (change.element == &Craft(*_craftRecipe).Product()) Restore();
    }

    void Restore()
    {
        UICraftTable& table = *UIManager::GetModule<UICraftTable>();
        const UpgradeRecipe* const recipe = _craftRecipe.Get();
        if (table.IsMaxRecipeCraftCount(recipe) && !table.GetRecipeSlot(recipe) && IsMissed(*recipe, _neededCount))
            table.EraseRecipeCraftCount(recipe);
    }

    Ref<UpgradeRecipe> _craftRecipe;
    int _neededCount = 1; ///< he counts as having lost it while fewer are in his bag
};
DESCRIBE(EnableCraftRecipe) { FIELDS(_craftRecipe, _neededCount); }

/// Lets the player craft a lost item again at a station. Looks only when the step begins.
class CraftStationRestoreRecipe final : public RestoreRecipeAction {
public:
    DESCRIBED(CraftStationRestoreRecipe);

    void FireAction() override {}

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
    int _neededHasPlayerCount = 1; ///< he counts as having lost it while fewer are in his bag
};
DESCRIBE(CraftStationRestoreRecipe) { FIELDS(_type, _recipe, _neededHasPlayerCount); }
