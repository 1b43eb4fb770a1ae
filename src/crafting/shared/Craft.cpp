/*
 * Reads product, price, time and conditions from the first level of a recipe, and exchanges price
 * and product with the player's bag. `Pay` does not test the price; `IsAffordable` answers that
 * beforehand. `Pay` and `GiveProduct` expect that a bag exists.
 */
#include "crafting/shared/Craft.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <algorithm>

// `at` throws for a recipe without slots.
static const auto& CraftLevelOf(const UpgradeRecipe& recipe) { return recipe.Slots().at(0).info; }

InventoryElement& Craft::Product() const
{
    const Ref product = CraftLevelOf(_recipe).craftItem.item;
    // `Icon`, `GetFormatName` and `GiveProduct` go through here, so they throw as well.
    if (!product) throw std::runtime_error("The craft " + _recipe.name + " has no craftItem");
    return *product;
}

int Craft::ProductCount() const { return CraftLevelOf(_recipe).craftItem.count; }
Ref<Sprite> Craft::Icon() const { return Product().DefaultIcon(); }
InventoryCollection Craft::Cost() const { return _recipe.GetCollection(0); }
// A negative timer counts as no time at all: -5 becomes 0.
float Craft::Seconds() const { return std::max(CraftLevelOf(_recipe).CalculateTimer(), 0.f); }
bool Craft::OffersResources() const { return CraftLevelOf(_recipe).showGetResources; }

std::string Craft::GetFormatName() const { return StringUtilities::ToLowerAndUnderscore(Product().name); }

IUP_Condition* Craft::FirstCondition() const
{
    const auto& conditions = CraftLevelOf(_recipe).conditions;
    return conditions.empty() ? nullptr : conditions.front().get();
}

bool Craft::AreConditionsMet() const
{
    const auto& conditions = CraftLevelOf(_recipe).conditions;
    // `all_of` is true for an empty list, hence the separate test. An empty entry counts as not
    // met.
    return !conditions.empty() &&
           std::ranges::all_of(conditions, [](const auto& one) { return one && one->condition(); });
}

// ---- The player's side

Ref<CharacterInventoryCollection> Craft::Bag()
{
    return DiNodeExternal::TryGet<CharacterInventoryCollection>("player-inventory-collection");
}

bool Craft::IsAffordable() const { return Bag() && Bag()->Has(Cost()); }

void Craft::Pay(const std::string& source) const
{
    // Held in a variable because `Cost` returns by value, and the loop walks slots inside it.
    const InventoryCollection cost = Cost();
    for (const auto& entry : cost.GetSlots())
        if (entry->amount > 0) Bag()->Remove(entry->element, entry->amount, source);
}

void Craft::GiveProduct(const std::string& source, int count) const
{
    CharacterInventoryCollection& bag = *Bag();
    auto* const equipment = dynamic_cast<EquipmentItem*>(&Product());
    if (!equipment) return bag.AddAnyway(&Product(), count, source);

    const auto owned = bag.GetSlot<EquipmentItemSlot>(equipment->name);
    if (!owned) return bag.AddAnyway(MakeOwned<EquipmentItemSlot>(equipment));
    // Tier 1 becomes tier 2, even with a `count` of 3.
    if (!owned->IsMaxLevel()) return owned->SetLevel(owned->TierLevel() + 1);
    const InventoryCollection cost = Cost();
    for (const auto& entry : cost.GetSlots())
        if (entry->amount > 0) bag.AddAnyway(entry->element, entry->amount, source);
}
