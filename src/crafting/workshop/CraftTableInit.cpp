/*
 * Bridges the workshop and the save system. Waking sets the save key and initialises the workshop;
 * the first frame then restores recipes and crafts, and from there `Save` turns the live slots
 * back into a record. Recipes are matched by name, crafts by their order in the list. Time spent
 * away from the game is worked off while loading, so crafts come back with what is left of them.
 */
#include "crafting/workshop/CraftTableInit.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UICraftTableRecipeSlot.hpp"
#include "engine/Engine.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/recipes/RecipesCollections.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include <algorithm>

DESCRIBE(CraftTableInit::SaveDataSlot) { FIELDS(key, isUnlock, isOneCraft, countCraft, showNewMarker, timer); }
DESCRIBE(CraftTableInit::SaveDataRecipeSlot)
{
    FIELDS(isCraft, isPause, recipe, remainingTime, allTime, timestamp, timestampTimerString, secondsSkipped,
           gemsConsumedForSkip);
}
DESCRIBE(CraftTableInit::SaveDataNew) { FIELDS(dataSlots, dataRecipeSlots); }
DESCRIBE(CraftTableInit) { FIELDS(_uiCraftTable); }

static constexpr std::string_view craftTableKey = "ui_craft_table";

void CraftTableInit::OnWake()
{
    SaveableExtension::SetKey(*this, std::string(craftTableKey));
    _uiCraftTable->Init();
}

void CraftTableInit::OnFrame() { _uiCraftTable->UpdateLockSlots(); }

std::string CraftTableInit::Save()
{
    // Until `Load` has succeeded, the slots don't hold the player's progress, so no record is
    // built from them. This also holds after a load that threw.
    if (!_isLoad) return {};
    // Who closes the game while it is minimised: the crafts that wait use that time at the next start.
    const float spare = Engine::Get().HasFocus() ? 0 : _uiCraftTable->TimeToSpare();
    SaveDataNew data;
    // These values fill `SaveDataSlot` by position, so its field order must stay in step with this
    // list.
    for (const auto& slot : _uiCraftTable->Slots())
        data.dataSlots.push_back(
            {slot->recipe->name, slot->isUnlock, slot->isOneCraft, slot->countCraft, slot->showNewMarker});
    // The row order matters: `LoadCrafts` hands out the time away from first to last. Empty places
    // are written too, with `isCraft` false, and are passed over on loading.
    for (const auto& slot : _uiCraftTable->RecipeSlots())
        data.dataRecipeSlots.push_back({.isCraft = !slot->IsEmpty(),
                                        .isPause = slot->Timer().IsPause(),
                                        .recipe = slot->IsEmpty() ? "" : slot->Recipe()->name,
                                        .remainingTime = float(slot->Timer().RemainingTime()),
                                        .allTime = float(slot->Timer().AllTime()),
                                        .timestamp = Timestamps::GetTimestampString(-spare),
                                        .secondsSkipped = slot->secondsSkipped,
                                        .gemsConsumedForSkip = slot->gemsConsumedForSkip});
    return WriteRecord(data);
}

void CraftTableInit::Load()
{
    try {
        SaveDataNew saved;
        SaveableExtension::LoadData(*this, saved);
        // Recipes come first, because `FindEntry` refuses a craft whose recipe is still locked,
        // and that flag is restored here.
        LoadRecipes(saved.dataSlots);
        LoadCrafts(saved.dataRecipeSlots);
        _uiCraftTable->UpdateSlots();
    } catch (const std::exception&) {
        std::throw_with_nested(std::runtime_error("craft table error"));
    }
    _isLoad = true;
    onLoad();
}

void CraftTableInit::LoadRecipes(const std::vector<SaveDataSlot>& rows) const
{
    const auto& slots = _uiCraftTable->Slots();
    for (const SaveDataSlot& row : rows) {
        // Matching by name lets the authored slots change order between saves. A slot without a
        // row keeps its authored values.
        const auto found = std::ranges::find(slots, row.key, [](const auto& slot) { return slot->recipe->name; });
        if (found == slots.end()) {
            SaveDamage::Report(row.key, "slot is null id:" + row.key);
            continue;
        }
        CraftTableSlot& slot = **found;
        slot.isUnlock = row.isUnlock;
        slot.isOneCraft |= row.isOneCraft; // the recipe may have been made one-time since
        if (row.countCraft < 0) SaveDamage::Report(craftTableKey);
        slot.countCraft = std::max(row.countCraft, 0);
        slot.showNewMarker = row.showNewMarker;
    }
}

void CraftTableInit::LoadCrafts(const std::vector<SaveDataRecipeSlot>& rows) const
{
    // Negative times and NaN become 0. The cap keeps the value within the range of `int`, as
    // converting a larger float is undefined.
    const auto toSeconds = [](float time) { return time > 0 ? int(std::min(time, 2e9f)) : 0; };
    const bool usesOrder = _uiCraftTable->UsesCraftOrder();
    const auto slots = _uiCraftTable->RecipeSlots(); // a copy, as each craft that starts sorts the slots anew
    std::size_t index = 0;
    int spent = 0; // seconds of his absence that earlier crafts have used up

    for (const SaveDataRecipeSlot& row : rows) {
        // `index` advances only for crafts that are accepted, so a dropped row leaves no gap and
        // uses up no time. Rows beyond the number of places are dropped.
        CraftTableSlot* const entry = row.isCraft && index < slots.size() ? FindEntry(row, index) : nullptr;
        if (!entry) continue;
        // He has paid for it, so it goes on with what can be read.
        if (row.allTime < 0 || !Timestamps::IsSound(row.timestamp)) SaveDamage::Report(craftTableKey);

        // With craft order, the crafts share one absence. After 100 seconds away, crafts with 30,
        // 50 and 40 seconds left work 30, 50 and 20, so the third still needs 20. Without it
        // `spent` stays 0, and each craft gets the full 100.
        const int away = std::max(toSeconds(Timestamps::SecondsPassedFromTimestamp(row.timestamp)) - spent, 0);
        const int worked = std::min(away, toSeconds(row.remainingTime));
        if (usesOrder) spent += worked;

        UICraftTableRecipeSlot& slot = *slots[index++];
        // A craft saved as waiting must not stay paused if crafts no longer take turns.
        slot.Timer().SetPause(row.isPause && usesOrder);
        slot.SetRecipe(entry);
        // `worked` never exceeds the remaining time, so a craft finished during the absence starts
        // with 0 seconds left.
        slot.StartCraft(toSeconds(row.remainingTime) - worked, toSeconds(row.allTime), /*isLoad*/ true);
        slot.secondsSkipped = row.secondsSkipped;
        slot.gemsConsumedForSkip = row.gemsConsumedForSkip;
    }
}

/// Returns none when the saved craft can't go on.
CraftTableSlot* CraftTableInit::FindEntry(const SaveDataRecipeSlot& row, std::size_t index) const
{
    if (row.recipe.empty()) SaveDamage::Report(craftTableKey, "Recipe is null id:" + std::to_string(index));
    const Ref recipes = RootDatabase::Get<WorkbenchRecipesCollection>();
    const UpgradeRecipe* const recipe = recipes ? recipes->FindElement(row.recipe) : nullptr;
    if (!recipe) return nullptr;

    CraftTableSlot* const entry = _uiCraftTable->FindSlot(recipe);
    if (!entry) SaveDamage::Report(row.recipe, "Skip slot id:" + std::to_string(index));
    return entry && entry->isUnlock ? entry : nullptr;
}
