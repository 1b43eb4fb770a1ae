/*
 * Follows the workshop's slots and counts a craft when its slot reports `onComplete`.
 * InitCondition waits for the workshop's record to load, Begin waits for the price, and Watch then
 * sets the tally, looks at earlier crafts and subscribes to each slot. With `_dontWaitCraft`, a
 * start already completes the step.
 */
#include "crafting/shared/Craft.hpp"
#include "crafting/workshop/CraftTableInit.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/crafting/CraftCountCondition.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <algorithm>

/// Waits until the player has collected so many crafts of a recipe at the workshop.
class IsCraftOnCraftTable final : public CraftCountCondition {
public:
    DESCRIBED(IsCraftOnCraftTable);

    void InitCondition(SceneObject&) override
    {
        const Ref record = DiNodeExternal::Get<CraftTableInit>();
        if (!record || !_craftRecipe) return;
        if (record->IsLoad())
            Begin();
        else
            record->onLoad.Add(this, &IsCraftOnCraftTable::Begin);
    }

    void ForceCompleteCondition() override
    {
        if (_craftRecipe && Craft::Bag()) Craft(*_craftRecipe).GiveProduct("");
        CompleteCondition();
    }

    std::string Export() const override
    {
        const auto data = GetExportData();
        return data ? WriteRecord(*data) : "";
    }

    void Import(const std::string& raw) override
    {
        if (ExportData data; ReadRecord(data, raw)) TakeOver(data);
    }

private:
    void Begin()
    {
        WhenPriceIsKnown([this] { Watch(); });
    }

    void Watch()
    {
        const UICraftTable& table = *UIManager::GetModule<UICraftTable>();
        // Goes before the loop below, since it clears the flag that PreComplete sets there.
        StartCounting(GetSavedCount(0));
        const auto uncollected = std::ranges::count_if(
            table.RecipeSlots(), [this](const auto& slot) { return slot->Recipe() == _craftRecipe.Get(); });
        // A total of 3 with 1 still in a slot gives 2 collected before; if a start is enough, all
        // 3 count.
        const int before = table.GetRecipeCraftCount(_craftRecipe.Get()) - (_dontWaitCraft ? 0 : int(uncollected));
        // One earlier craft is enough here, whatever `_needToCraft` says.
        if (_checkHasCraftedBefore && before > 0) CompleteCondition();

        for (const auto& slot : table.RecipeSlots()) {
            if (slot->IsProcess(_craftRecipe.Get())) PreComplete();
            slot->onStart.Add(this, &IsCraftOnCraftTable::OnStart);
            slot->onComplete.Add(this, &IsCraftOnCraftTable::OnCollect);
        }
    }

    void OnStart(UpgradeRecipe* started)
    {
        if (started != _craftRecipe) return;
        PreComplete();
        if (_dontWaitCraft) CompleteCondition();
    }

    void OnCollect(UpgradeRecipe* collected)
    {
        CountCraft(collected);
        // The saved number is what Watch hands to StartCounting after a reload; products are read
        // from the bag instead.
        if (!_countResources) SaveCount(_count);
    }
};
DESCRIBE(IsCraftOnCraftTable) { FIELDS(_craftRecipe, _tutorTarger); }
