/*
 * Stores one station's recipe and slot records as a single text under a key built from the
 * station's type, and brings them back. Init must run before Save and Load, because both use the
 * key and the process that it sets. Loaded text goes through Apply, which turns recipe names back
 * into recipes and repairs damaged entries before the process receives them.
 */
#include "crafting/stations/CraftStationBehaviourSave.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveServicePrefs.hpp"
#include "upgrades/recipes/RecipesCollections.hpp"
#include <algorithm>

DESCRIBE(CraftStationBehaviourSave::SaveData) { FIELDS(recipeSlots, processSlots); }

void CraftStationBehaviourSave::Init(CraftStationEnumType type, CraftStationBehaviourProcess& process)
{
    _key = "craft_station_" + GetLowerName(type);
    _process = &process;
}

void CraftStationBehaviourSave::Save()
{
    SaveData data;
    for (const auto& slot : _process->RecipeSlotsData()) data.recipeSlots.push_back(*slot);
    for (const auto& slot : _process->ProcessSlots()) data.processSlots.push_back(*slot);
    SaveServicePrefs::SetString(_key, WriteRecord(data));
}

void CraftStationBehaviourSave::Load()
{
    const std::string json = SaveServicePrefs::GetString(_key);
    // With nothing saved, or when reading fails, Apply does not run and the process keeps the
    // records it already has.
    if (SaveData saved; !json.empty() && SaveDamage::Read(_key, saved, json)) Apply(std::move(saved));
}

/// Returns none, with an error in the log, when there is no such recipe.
static UpgradeRecipe* FindSavedRecipe(const std::string& name)
{
    const Ref recipes = RootDatabase::Get<WorkbenchRecipesCollection>();
    UpgradeRecipe* const recipe = recipes ? recipes->FindElement(name) : nullptr;
    if (!recipe) SaveDamage::Report(name, "Не найден рецепт в WorkbenchRecipesCollection для загрузки: " + name);
    return recipe;
}

void CraftStationBehaviourSave::Apply(SaveData saved)
{
    const std::string inRecord = " in " + _key;
    for (auto& slot : saved.recipeSlots) {
        if (slot.countCraft < 0) SaveDamage::Report(_key); // the crafts that he has paid for go on all the same
        slot.countCraft = std::max(slot.countCraft, 0);
        if (slot.recipeName.empty())
            SaveDamage::Report(_key, "Craft Station: recipeSlot.recipeName = string.Empty" + inRecord);
        slot.recipe = slot.recipeName.empty() ? nullptr : FindSavedRecipe(slot.recipeName);
    }
    // Recipe records without a recipe are removed, whereas slots below are only emptied, so the
    // other slots keep their place in the queue.
    std::erase_if(saved.recipeSlots, [](const auto& slot) { return !slot.recipe; });

    for (auto& slot : saved.processSlots) {
        // A slot without a name is normal when it is idle; it is reported only if time is left or
        // a product waits in it.
        if (slot.recipeName.empty() && (slot.lostTime > 0 || slot.isReadyGet))
            SaveDamage::Report(_key, "Craft Station: on process processSlot.recipeName = string.Empty" + inRecord);
        slot.recipe = slot.recipeName.empty() ? nullptr : FindSavedRecipe(slot.recipeName);
        if (!slot.recipe) slot = {};
        // A negative rest counts as 0 here, so a saved lostTime of -0.5 alone does not mark the
        // slot as damaged.
        if (!Timestamps::IsSound(slot.allTime) || !Timestamps::IsSound(std::max(slot.lostTime, 0.f))) {
            SaveDamage::Report(_key);
            slot.allTime = slot.lostTime = 0; // the craft is paid, so it is ready at once
        }
    }
    _process->SetRecipeSlots(saved.recipeSlots);
    _process->SetProcessSlots(saved.processSlots);
}
