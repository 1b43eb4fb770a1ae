/*
 * Keeps the tally shared by the conditions that wait for crafts, and completes them once `_count`
 * reaches `_needToCraft`. A derived class first goes through WhenPriceIsKnown, then calls
 * StartCounting, and only then feeds events into CountCraft, CompleteFor and PreComplete. The
 * tally holds crafts or, with `_countResources`, products. GetExportData and TakeOver carry
 * settings to another scene, but not the tally.
 */
#include "quest_kinds/crafting/CraftCountCondition.hpp"
#include "crafting/shared/Craft.hpp"
#include "engine/platform/Log.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/bench/UpgradeBenchEquipment.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/recipes/RecipesCollections.hpp"

DESCRIBE(CraftCountCondition::ExportedTarget) { FIELDS(instanceID); }
DESCRIBE(CraftCountCondition::ExportData)
{
    FIELDS(craftRecipe, tutorTarger, useKey, keyTarget, dontWaitCraft, checkHasCraftedBefore);
}
DESCRIBE(CraftCountCondition)
{
    FIELDS(_useKey, _tutorKey, _checkHasCraftedBefore, _countResources, _dontWaitCraft, _needToCraft,
           _upgradeBenchEquipment, _canBeExported);
}

// ---- Counting

Ref<UpgradePanel> CraftCountCondition::Bench() const
{
    return _countResources && _upgradeBenchEquipment ? _upgradeBenchEquipment->upgradePanel() : nullptr;
}

// With a bench, `start` may run later than this call, so whatever depends on `_needToCraft`
// belongs inside it.
void CraftCountCondition::WhenPriceIsKnown(std::function<void()> start)
{
    Bench() ? Bench()->WhenInit(this, std::move(start)) : start();
}

void CraftCountCondition::StartCounting(int crafts)
{
    _isPreComplete = false;
    if (!_countResources) {
        _count = crafts;
        // At 0 nothing is reported: with `_needToCraft` left at 0, the test 0 >= 0 would complete
        // the step before any craft.
        if (_count > 0) UpdateProgress();
        return;
    }
    InventoryElement* const product = &Craft(*_craftRecipe).Product();
    if (const Ref bench = Bench()) {
        // A bench that the step has yet to bring does not know its own level.
        const int level = _upgradeBenchEquipment->GetCurrentLevel();
        const int price = bench->GetRecipeLevelCollection(level).GetElementsCount(product);
        // A price of 0 leaves the number set in `_needToCraft` as it is.
        if (price > 0) _needToCraft = price;
    }
    // `crafts` plays no part here: the bag is read anew at each start, so this tally needs no
    // saving.
    _count = Craft::Bag() ? Craft::Bag()->GetAmount(product) : 0;
    UpdateProgress();
}

void CraftCountCondition::CountCraft(UpgradeRecipe* crafted)
{
    if (crafted != _craftRecipe || IsDone()) return;
    // If a craft yields 2 products and 5 are needed, the tally goes 2, 4, 6 and the third craft
    // completes the step.
    _count += _countResources ? Craft(*crafted).ProductCount() : 1;
    UpdateProgress();
}

void CraftCountCondition::UpdateProgress()
{
    SetProgress(_count, _needToCraft);
    if (_count >= _needToCraft) CompleteCondition();
}

void CraftCountCondition::CompleteFor(UpgradeRecipe* started)
{
    if (started == _craftRecipe) CompleteCondition();
}

// ---- The hint and the quest panel

void CraftCountCondition::ShowTutorial()
{
    CameraStaticService::ShowTutorCamera(_useKey ? _tutorKey.Reference() : _tutorTarger.Get());
}

std::shared_ptr<IRequirement> CraftCountCondition::GetRequirements()
{
    return _craftRecipe ? _missing.Follow(Craft(*_craftRecipe).Cost()) : nullptr;
}

void CraftCountCondition::PreComplete()
{
    // Lets only the first call after StartCounting through, as StartCounting clears the flag.
    if (std::exchange(_isPreComplete, true)) return;
    if (const auto ingredients = GetRequirements()) ingredients->SetPreComplete();
}

// ---- To another scene

std::optional<CraftCountCondition::ExportData> CraftCountCondition::GetExportData() const
{
    if (!_canBeExported || !_craftRecipe) return {};
    if (_tutorKey.ReferenceType() != RefType::Key) {
        Log::Error("Попытка сериализации SO, Будет ошибка в билде");
        return {};
    }
    return ExportData{_craftRecipe->name, {}, _useKey, _tutorKey.KeyType(), _dontWaitCraft, _checkHasCraftedBefore};
}

bool CraftCountCondition::TakeOver(const ExportData& data)
{
    const Ref recipes = RootDatabase::Get<UpgradeRecipesCollection>();
    UpgradeRecipe* const recipe = recipes ? recipes->FindElement(data.craftRecipe) : nullptr;
    if (!recipe) {
        Log::Error("Рецепт не найден в коллекции");
        return false;
    }
    _craftRecipe = recipe;
    _useKey = data.useKey;
    // Starts from an empty key, so that no reference set in this scene remains beside the imported
    // type.
    _tutorKey = {};
    _tutorKey.SetRefType(RefType::Key);
    _tutorKey.SetType(data.keyTarget);
    _dontWaitCraft = data.dontWaitCraft;
    _checkHasCraftedBefore = data.checkHasCraftedBefore;
    return true;
}
