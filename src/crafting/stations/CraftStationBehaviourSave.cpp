#include "crafting/stations/CraftStationBehaviourSave.hpp"

#include "engine/platform/Log.hpp"
#include "kernel/assets/RootDatabase.hpp"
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
    if (SaveData saved; !json.empty() && SaveDamage::Read(_key, saved, json)) Apply(std::move(saved));
}

/// None, with an error in the log, when there is no such recipe.
static UpgradeRecipe* FindSavedRecipe(const std::string& name)
{
    const auto* const recipes = RootDatabase::Get<WorkbenchRecipesCollection>();
    UpgradeRecipe* const recipe = recipes ? recipes->FindElement(name) : nullptr;
    if (!recipe) Log::Error("Не найден рецепт в WorkbenchRecipesCollection для загрузки: " + name);
    return recipe;
}

void CraftStationBehaviourSave::Apply(SaveData saved)
{
    for (auto& slot : saved.recipeSlots) {
        if (slot.countCraft < 0) SaveDamage::Report(_key); // the crafts that he has paid for go on all the same
        slot.countCraft = std::max(slot.countCraft, 0);
        if (slot.recipeName.empty()) Log::Error("Craft Station: recipeSlot.recipeName = string.Empty");
        slot.recipe = slot.recipeName.empty() ? nullptr : FindSavedRecipe(slot.recipeName);
    }
    std::erase_if(saved.recipeSlots, [](const auto& slot) { return !slot.recipe; });

    for (auto& slot : saved.processSlots) {
        if (slot.recipeName.empty() && (slot.lostTime > 0 || slot.isReadyGet))
            Log::Error("Craft Station: on process processSlot.recipeName = string.Empty");
        slot.recipe = slot.recipeName.empty() ? nullptr : FindSavedRecipe(slot.recipeName);
        if (!slot.recipe) slot = {};
        if (slot.allTime < 0) SaveDamage::Report(_key);
    }
    _process->SetRecipeSlots(saved.recipeSlots);
    _process->SetProcessSlots(saved.processSlots);
}
