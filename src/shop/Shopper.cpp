/*
 * Gathers what the shop asks about the player from the save, the inventory service and the SDK's
 * configuration. Nothing is kept between calls, so each answer reflects the current data.
 */
#include "shop/Shopper.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/InventoryElement.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/reports/QuestLevel.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/MoravixSdk.hpp"

// Only the value 1 closes the shop; any other number leaves it open.
bool Shopper::IsServed() { return MoravixSdk::Get().GetConfigInt("disable_IAP") != 1; }

int Shopper::Gems() { return User::GetData().GetMoneys(false, MoneyType::HardCurrency); }

Ref<CharacterInventoryCollection> Shopper::Inventory()
{
    return DiNodeExternal::TryGet<CharacterInventoryCollection>("player-inventory-collection");
}

int Shopper::Holds(InventoryElement& item)
{
    const Ref inventory = Inventory();
    // Without an inventory the player counts as holding none.
    return inventory ? inventory->GetAmount(&item) : 0;
}

void Shopper::Give(InventoryElement& item, int count)
{
    const Ref inventory = Inventory();
    if (!inventory) return Log::Error("Не найден player inventory");
    // A count of zero or less is ignored without a log entry.
    if (count > 0) inventory->AddAnyway(&item, count);
}

int Shopper::QuestId() { return SaveServicePrefs::GetCount(QuestLevel::progressKey); }
