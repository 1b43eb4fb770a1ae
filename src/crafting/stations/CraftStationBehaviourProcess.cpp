/*
 * Takes each craft from payment to product. `StartCraft` pays and fills an empty slot,
 * `UpdateProcess` runs its time down, `Finish` marks it ready, and `OnGet` empties the slot. The
 * behaviour type decides whether the product is given at the start or when it is fetched at the
 * end. With the craft order on, one craft runs while the others are paused; `UpdatePause` passes
 * the turn on, and `UpdateOrders` moves empty slots to the back.
 */
#include "crafting/stations/CraftStationBehaviourProcess.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/stations/CraftStationVisualConfig.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "items/inventory/Amount.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <algorithm>

DESCRIBE(CraftStationBehaviourProcess) { FIELDS(craftStationBehaviourType, countProcessSlots); }

// ---- Start

void CraftStationBehaviourProcess::Init(CraftStationEnumType type, ICraftConfig& config)
{
    _type = type;
    _config = &config;
    _isUseCraftOrder = config.IsUseCraftOrder();
    _recipeSlotsData.clear();
    // The records are copied, so that unlocking and counting during play leave the configuration
    // as it was designed.
    for (const RecipeSlotData& record : config.GetRecipesData())
        _recipeSlotsData.push_back(std::make_shared<RecipeSlotData>(record));
    // Replaces all slots with empty ones, so saved slots must be set after `Init`.
    SetProcessSlots({});
}

// Matches by name. Saved recipes that the station no longer has are dropped, and new ones keep
// their designed record.
void CraftStationBehaviourProcess::SetRecipeSlots(const std::vector<RecipeSlotData>& saved)
{
    for (RecipeSlotData record : saved)
        for (const auto& current : _recipeSlotsData) {
            if (current->recipeName != record.recipeName) continue;
            // Only the tab is kept from the configuration. The rest is overwritten, the recipe
            // reference included, so saved records must arrive with their recipe already found.
            record.toggleType = current->toggleType;
            *current = record;
        }
}

void CraftStationBehaviourProcess::SetProcessSlots(const std::vector<ProcessSlotData>& saved)
{
    _processSlots.clear();
    for (ProcessSlotData record : saved) {
        // Without the craft order, `UpdatePause` wakes nobody, and a craft saved as paused would
        // wait forever.
        record.isPause = record.isPause && _isUseCraftOrder;
        record.lostTime = std::max(0.f, record.lostTime);
        // Saved slots beyond `countProcessSlots` are kept. If there are fewer, empty ones fill up:
        // one saved slot of three gets two more.
        _processSlots.push_back(std::make_shared<ProcessSlotData>(record));
    }
    while (int(_processSlots.size()) < countProcessSlots) _processSlots.push_back(std::make_shared<ProcessSlotData>());
    UpdatePause(); // the craft that ran may be of a recipe that is gone
}

// ---- Starting a craft

bool CraftStationBehaviourProcess::CanCraft(const RecipeSlotData& recipeSlot, Lock lock) const
{
    // Another value of `lock` lets a locked recipe through, but the craft limit, a free slot and
    // the price still count.
    if (!recipeSlot.isUnlock && lock == Lock::Holds) return false;
    return !recipeSlot.IsMaxCraft() && CanAddSlot() && Craft(*recipeSlot.recipe).IsAffordable();
}

bool CraftStationBehaviourProcess::StartCraft(RecipeSlotData& recipeSlot, Lock lock)
{
    if (!CanAddSlot()) Log::Error("Max process slots = " + std::to_string(countProcessSlots));
    if (!CanCraft(recipeSlot, lock)) return false;
    // Counted before the events are raised, so that their handlers already see the new number. The
    // save comes last and holds payment and slot together.
    recipeSlot.countCraft = Amount::Add(recipeSlot.countCraft, 1);
    OnCraft(recipeSlot);
    AddSlot(recipeSlot);
    User::GetData().SaveData();
    return true;
}

void CraftStationBehaviourProcess::OnCraft(const RecipeSlotData& recipeSlot)
{
    Craft(*recipeSlot.recipe).Pay(GetLowerName(_type));
    Announce(onCraft);
}

void CraftStationBehaviourProcess::AddSlot(const RecipeSlotData& recipeSlot)
{
    const Craft craft(*recipeSlot.recipe);
    // Relies on the check in `CanCraft`: the result is used without a test, so an empty slot must
    // exist.
    ProcessSlotData& slot = **std::ranges::find_if(_processSlots, &ProcessSlotData::IsEmpty);
    // Must come before the recipe is set. Otherwise this slot would itself count as the running
    // craft, and would wait for itself.
    slot.isPause = HasProcessCraft();
    slot.recipe = recipeSlot.recipe;
    slot.recipeName = recipeSlot.recipeName;
    slot.allTime = slot.lostTime = craft.Seconds();
    if (craftStationBehaviourType == CraftStationBehaviourType::GetOnStartTimer) craft.GiveProduct(GetLowerName(_type));

    onAdd();
    onAddWitchRecipe(recipeSlot.recipe.Get());
    onAnyUpdate();
}

// ---- Time

void CraftStationBehaviourProcess::UpdateProcess()
{
    constexpr int framesBetweenUnlocks = 60;
    // Backwards: a slot that frees itself moves to the end, and a craft whose wait ends begins in the next frame.
    for (std::size_t i = _processSlots.size(); i-- > 0;) UpdateProcessSlot(*_processSlots[i]);
    // A recipe can therefore unlock up to 60 frames after its conditions are met.
    if (Time::Frame() % framesBetweenUnlocks == 0) UpdateUnlockRecipes();
}

void CraftStationBehaviourProcess::UpdateProcessSlot(ProcessSlotData& slot)
{
    if (!slot.IsProcess()) return;
    // Tested before time is taken off, so a craft that reaches 0 reports that through `onProcess`
    // and finishes in the next frame. Skips and catching up end here too.
    if (slot.lostTime <= 0) return Finish(slot);
    if (slot.isPause) return;
    slot.RemoveLostTime(Time::Delta());
    // The second value is the share still left: 15 of 60 seconds give 0.25. A craft that takes no
    // time gives 0 instead of a division by zero.
    onProcess(slot.lostTime, slot.allTime > 0 ? slot.lostTime / slot.allTime : 0);
}

void CraftStationBehaviourProcess::RemoveLostTimeAllSlots(float seconds)
{
    // The clamp also keeps a span of exactly -1 from being read as `wholeTime`, which would end
    // the crafts. Time left over does not pass to a waiting craft: after 100 seconds, one with 60
    // left is at 0, and the next in line keeps all of its time.
    for (const auto& slot : _processSlots) RemoveLostTime(*slot, std::max(0.f, seconds));
}

void CraftStationBehaviourProcess::RemoveLostTime(ProcessSlotData& slot, float seconds)
{
    if (slot.isPause) return;
    slot.RemoveLostTime(seconds);
    Announce(onRemoveLostTime);
}

void CraftStationBehaviourProcess::Skip(ProcessSlotData& slot, float seconds, int gemsConsumed)
{
    // Partial skips add up in whole seconds: 30 and then 45.5 give 75. A skip to the end stores -1
    // instead of a sum.
    slot.secondsSkipped = seconds == slot.wholeTime ? int(seconds) : slot.secondsSkipped + int(seconds);
    slot.gemsConsumedForSkip = gemsConsumed;
    RemoveLostTime(slot, seconds);
}

// ---- The end of a craft

void CraftStationBehaviourProcess::Finish(ProcessSlotData& slot)
{
    const bool isCollected = craftStationBehaviourType == CraftStationBehaviourType::GetOnEndTimer;
    // Kept aside because a handler of `onReadyGet` may fetch the product, which clears the slot's
    // recipe.
    UpgradeRecipe* const recipe = slot.recipe.Get();
    slot.isReadyGet = true;
    slot.isPause = false;
    if (isCollected)
        UICraftStationRecipePopup::Announce(_type, _config->GetVisualConfig().completeCraftPopup,
                                            Craft(*recipe).Icon());
    // Has to follow `isReadyGet`, or this slot would still count as running and the next craft
    // would not get its turn.
    UpdatePause();

    onReadyGet();
    onReadyGetWitchRecipe(recipe);
    onAnyUpdate();
    // Where nothing is left to fetch, the slot is freed at once.
    if (!isCollected) OnGet(slot);
}

void CraftStationBehaviourProcess::OnGet(ProcessSlotData& slot)
{
    // A second call finds the slot empty and stops here, so the product is not given twice.
    if (!slot.IsComplete()) return;
    if (craftStationBehaviourType == CraftStationBehaviourType::GetOnEndTimer)
        Craft(*slot.recipe).GiveProduct(GetLowerName(_type));
    // Clears the recipe, which makes the slot empty; the product must be given before this. The
    // skip figures stay readable for the handlers below.
    slot = {.secondsSkipped = slot.secondsSkipped, .gemsConsumedForSkip = slot.gemsConsumedForSkip};
    Announce(onRemove);

    User::GetData().SaveData();
    UpdateOrders();
    Announce(onGet);
}

// ---- One at a time

bool CraftStationBehaviourProcess::HasProcessCraft() const
{
    // Without the craft order this is false, so `AddSlot` pauses nothing.
    return _isUseCraftOrder &&
           std::ranges::any_of(_processSlots, [](const auto& slot) { return slot->IsProcess() && !slot->isPause; });
}

void CraftStationBehaviourProcess::UpdatePause()
{
    // If no craft runs, those still in process are all paused, so the first one found is the one
    // to wake.
    const auto waiting = std::ranges::find_if(_processSlots, &ProcessSlotData::IsProcess);
    if (!_isUseCraftOrder || HasProcessCraft() || waiting == _processSlots.end()) return;
    (*waiting)->isPause = false;
    Announce(onPause);
}

void CraftStationBehaviourProcess::UpdateOrders()
{
    if (!_isUseCraftOrder) return;
    // Being stable, the sort keeps the crafts in the order in which they were started: empty, A, B
    // becomes A, B, empty. It moves the pointers only, so references to a slot stay valid.
    std::ranges::stable_sort(_processSlots, {}, &ProcessSlotData::IsEmpty);
    Announce(onUpdateOrder);
}

// ---- Recipes

void CraftStationBehaviourProcess::UpdateUnlockRecipes()
{
    for (const auto& slot : _recipeSlotsData)
        if (!slot->isUnlock && !slot->IsMaxCraft() && Craft(*slot->recipe).AreConditionsMet())
            UnlockRecipe(slot->recipe.Get());
}

void CraftStationBehaviourProcess::UnlockRecipe(UpgradeRecipe* recipe)
{
    RecipeSlotData* const slot = FindOrComplain(recipe);
    if (!slot) return;
    slot->isUnlock = true;
    UICraftStationRecipePopup::Announce(_type, _config->GetVisualConfig().unlockPopup, Craft(*recipe).Icon());
    onUnlock(recipe);
    onUnlockWithoutRecipe();
    User::GetData().SaveData();
}

// Also resets the count. The recipe can unlock again at the next check if its conditions are still
// met.
void CraftStationBehaviourProcess::LockRecipe(UpgradeRecipe* recipe)
{
    RecipeSlotData* const slot = FindOrComplain(recipe);
    if (!slot) return;
    slot->isUnlock = false;
    slot->countCraft = 0;
    User::GetData().SaveData();
}

// Makes a used-up recipe available again, from 3 of 3 to 0 of 3, without touching its lock. Unlike
// `LockRecipe`, it does not save.
void CraftStationBehaviourProcess::RestoreRecipe(UpgradeRecipe* recipe)
{
    RecipeSlotData* const slot = GetRecipeSlot(recipe);
    if (!slot) return Log::Error("Slot Data = null, " + GetName(_type));
    slot->countCraft = 0;
    onRestore(recipe);
}

CraftStationBehaviourData::RecipeSlotData*
CraftStationBehaviourProcess::FindOrComplain(const UpgradeRecipe* recipe) const
{
    RecipeSlotData* const slot = GetRecipeSlot(recipe);
    if (!slot)
        Log::Error("Не найден рецепт в CraftStation: " + GetName(_type) + ", " + (recipe ? recipe->name : "null"),
                   recipe);
    return slot;
}

// ---- Questions

template <class Slot>
static Slot* FindSlotOf(const std::vector<std::shared_ptr<Slot>>& slots, const UpgradeRecipe* recipe)
{
    const auto found = std::ranges::find(slots, recipe, [](const auto& slot) { return slot->recipe.Get(); });
    // The test for null matters: empty slots have no recipe either, and would otherwise be found.
    return recipe && found != slots.end() ? found->get() : nullptr;
}

CraftStationBehaviourData::RecipeSlotData*
CraftStationBehaviourProcess::GetRecipeSlot(const UpgradeRecipe* recipe) const
{
    return FindSlotOf(_recipeSlotsData, recipe);
}

CraftStationBehaviourData::ProcessSlotData*
CraftStationBehaviourProcess::GetProcessSlot(const UpgradeRecipe* recipe) const
{
    return FindSlotOf(_processSlots, recipe);
}

bool CraftStationBehaviourProcess::OwesProduct(const UpgradeRecipe* recipe) const
{
    // True from the start of the craft until the product is fetched, so also while it waits or
    // runs.
    return craftStationBehaviourType == CraftStationBehaviourType::GetOnEndTimer && GetProcessSlot(recipe);
}

bool CraftStationBehaviourProcess::IsReady(const UpgradeRecipe* recipe) const
{
    return std::ranges::any_of(_processSlots,
                               [recipe](const auto& slot) { return slot->isReadyGet && slot->recipe == recipe; });
}

int CraftStationBehaviourProcess::UnlockRecipeCount() const
{
    return std::ranges::count_if(_recipeSlotsData, &RecipeSlotData::isUnlock);
}

int CraftStationBehaviourProcess::CountEmpty() const
{
    return std::ranges::count_if(_processSlots, &ProcessSlotData::IsEmpty);
}

int CraftStationBehaviourProcess::CountProcess() const
{
    // Includes paused crafts: one running and two waiting give 3.
    return std::ranges::count_if(_processSlots, &ProcessSlotData::IsProcess);
}

int CraftStationBehaviourProcess::CountComplete() const
{
    return std::ranges::count_if(_processSlots, &ProcessSlotData::IsComplete);
}

void CraftStationBehaviourProcess::Announce(const Event<>& event) const
{
    // The specific event goes first, so handlers of `onAnyUpdate` run after its own have done
    // their work.
    event();
    onAnyUpdate();
}
