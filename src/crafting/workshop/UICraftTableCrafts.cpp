/*
 * Runs the crafts that are under way in the workshop. A tap on a recipe raises its count, puts it
 * into the first empty place and starts the timer there; the events of the places lead back to
 * `OnCraftsChanged`, which refreshes the counter and the queue. With craft order on, a waiting
 * craft is a paused timer, and `UpdateCraftOrder` lets the next one go. The order of
 * `_recipeSlots` is itself the queue, and the searches here take the first match in it.
 */
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "engine/Engine.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Text.hpp"
#include "items/inventory/Amount.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UpgradeRecipeTimerConfig.hpp"
#include <algorithm>

void UICraftTable::InitRecipeSlots()
{
    const auto updateAll = [this](UpgradeRecipe*) {
        UpdateSlots();
        OnCraftsChanged();
    };
    for (const auto& slot : _recipeSlots) {
        slot->Init(*this);
        slot->onStart.Add(this, updateAll);
        slot->onComplete.Add(this, updateAll);
        slot->onEnd.Add(this, &UICraftTable::OnCraftsChanged);
        // A collected craft needs no `UpdateSlots` from here, as `OnGetClick` calls it itself
        // after `onGet`.
        slot->onGet.Add(this, &UICraftTable::OnCraftsChanged);
        slot->onAnyUpdate.Add(this, [this] { OnUpdate(); });
    }
    Engine::Get().onFocus.Add(this, [this](bool hasFocus) {
        if (hasFocus) SpendSpareTime();
    });
}

void UICraftTable::OnCraftsChanged()
{
    UpdateMaxCraftCountText();
    UpdateCraftOrder();
}

void UICraftTable::UpdateMaxCraftCountText() const
{
    _maxCraftText->SetText(
        CraftViews::GetCounterText("CRAFTING ", CountProcessCraft() + CountCompleteCraft(), _maxCraftCount));
}

// ---- Starting one

bool UICraftTable::IsCanAddCraft(const UpgradeRecipe& recipe) const
{
    return GetFirstEmptyRecipeSlot() && Craft(recipe).IsAffordable();
}

void UICraftTable::OnCraftSlot(CraftTableSlot& slot)
{
    if (!slot.isUnlock || slot.IsMaxCraft() || !IsCanAddCraft(*slot.recipe)) return;
    if (_clickSlotSound) _clickSlotSound->Play();
    // Raised before the craft starts, because `StartCraft` leads to `onStart`, whose handlers
    // refresh rows and finders by this count.
    slot.countCraft = Amount::Add(slot.countCraft, 1);

    const int seconds = int(Craft(*slot.recipe).Seconds());
    // The check above has found an empty place. The reference is to the component, so it outlasts
    // the sorting of `_recipeSlots` that the start sets off.
    UICraftTableRecipeSlot& free = *GetFirstEmptyRecipeSlot();
    free.SetRecipe(&slot);
    free.StartCraft(seconds, seconds, /*isLoad*/ false);
    OnCraftsChanged();
    if (slot.IsMaxCraft()) SelectAll(); // its tab may be empty now
    onClick();
}

// ---- One at a time

bool UICraftTable::UsesCraftOrder() const { return _upgradeTimerConfig->UseOrderCraft(); }

bool UICraftTable::IsNeedWait(const UICraftTableRecipeSlot& slot) const
{
    // The slot itself is left out and paused crafts do not count, so with three waiting and none
    // running, each of them may go.
    return UsesCraftOrder() && std::ranges::any_of(_recipeSlots, [&slot](const auto& other) {
               return other != &slot && other->CurrentState() == UICraftTableRecipeSlot::State::Craft &&
                      !other->Timer().IsPause();
           });
}

void UICraftTable::UpdateCraftOrder()
{
    if (!UsesCraftOrder()) return;
    const auto next = std::ranges::find_if(
        _recipeSlots, [this](const auto& slot) { return slot->Timer().IsPause() && !IsNeedWait(*slot); });
    if (next != _recipeSlots.end()) (*next)->Timer().SetPause(false);

    // Stable, so waiting crafts keep their turn: if A is finished, B runs, and C and D wait, a new
    // craft queues behind D.
    std::ranges::stable_sort(_recipeSlots, {}, [](const auto& slot) {
        enum Place { Finished, Running, Waiting, Empty };
        if (slot->CurrentState() == UICraftTableRecipeSlot::State::Complete) return Finished;
        return slot->IsEmpty() ? Empty : slot->Timer().IsPause() ? Waiting : Running;
    });
    for (int place = 0; const auto& slot : _recipeSlots) slot->Owner().SetSiblingIndex(place++);
}

float UICraftTable::TimeToSpare() const
{
    float most = 0;
    if (!UsesCraftOrder()) return most;
    for (const auto& slot : _recipeSlots) most = std::max(most, slot->Timer().TimeToSpare());
    return most;
}

void UICraftTable::SpendSpareTime()
{
    float spare = TimeToSpare();
    const auto slots = _recipeSlots; // a copy, as each change sorts them anew
    for (const auto& slot : slots) {
        ProcessTimer& timer = slot->Timer();
        if (spare <= 0 || slot->IsEmpty() || !timer.IsPause()) continue;
        const float left = timer.RemainingTimeFloat();
        // With 100 seconds to spare and 60 left here, the timer gets -40 and 40 seconds pass on. A
        // next craft that is still paused with 90 left gets 50, and `spare` falls to -50, which
        // ends the spending.
        timer.StartTimer(left - spare, float(timer.AllTime()), /*isLoad*/ true, /*isReplay*/ true);
        spare -= left;
    }
}

// ---- Questions

template <class Fits>
static UICraftTableRecipeSlot* FindCraft(const std::vector<Ref<UICraftTableRecipeSlot>>& slots, Fits fits)
{
    const auto found = std::ranges::find_if(slots, fits);
    return found != slots.end() ? found->Get() : nullptr;
}

UICraftTableRecipeSlot* UICraftTable::GetRecipeSlot(const UpgradeRecipe* recipe) const
{
    // Without the test for null, a null recipe would match an empty slot, whose `Recipe()` is null
    // too.
    return FindCraft(_recipeSlots, [recipe](const auto& slot) { return recipe && slot->Recipe() == recipe; });
}

UICraftTableRecipeSlot* UICraftTable::GetFirstEmptyRecipeSlot() const
{
    return FindCraft(_recipeSlots, [](const auto& slot) { return slot->IsEmpty(); });
}

UICraftTableRecipeSlot* UICraftTable::GetActiveRecipeSlot() const
{
    return FindCraft(_recipeSlots,
                     [](const auto& slot) { return slot->Timer().IsProcess() && !slot->Timer().IsPause(); });
}

int UICraftTable::CountProcessCraft() const
{
    // Counts paused crafts as well: with four places, one empty and one finished, the result is 2.
    return int(_recipeSlots.size()) - CountEmptyCraft() - CountCompleteCraft();
}

int UICraftTable::CountCompleteCraft() const
{
    // Judged by the time left on the timer, not by `CurrentState()`.
    return std::ranges::count_if(
        _recipeSlots, [](const auto& slot) { return !slot->IsEmpty() && slot->Timer().RemainingTime() < 1; });
}

int UICraftTable::CountEmptyCraft() const
{
    return std::ranges::count_if(_recipeSlots, [](const auto& slot) { return slot->IsEmpty(); });
}
