/*
 * Couples the amount of one item to one kind of money by listening to changes. With `Sync`, each
 * side is adjusted by its difference from the other; once they agree the difference is 0, and the
 * events stop calling each other. With `TransferFromInventory`, only the inventory is watched.
 */
#include "items/inventory/InventoryCurrencyValletSync.hpp"
#include "items/inventory/Amount.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "save/user/ICurrencyVallet.hpp"

// Does not level the two amounts. With `Sync`, `FollowWallet` must run before the first change in
// the inventory: with 100 in the wallet and none in the inventory, a gain of 5 would cut the
// wallet to 5. The wallet's handler uses `this`, so this object must live as long as the
// inventory.
InventoryCurrencyValletSync::InventoryCurrencyValletSync(CharacterInventoryCollection& inventory,
                                                         ICurrencyVallet& wallet, Ref<InventoryElement> moneyElement,
                                                         MoneyType moneyType, SyncType syncType)
    : _inventory(&inventory), _wallet(&wallet), _moneyElement(moneyElement), _moneyType(moneyType), _syncType(syncType)
{
    inventory.OnSlotChanged.Add(this, &InventoryCurrencyValletSync::OnInventoryChanged);
    if (syncType != SyncType::Sync) return;
    // The inventory owns the handler, since the wallet lives on when the inventory has ended.
    wallet.OnMoneysChanged.Add(&inventory, [this](int, MoneyType changed, ChangeType, const std::string&) {
        if (changed == _moneyType) FollowWallet();
    });
}

void InventoryCurrencyValletSync::OnInventoryChanged(const ChangeArgs& change)
{
    if (change.element != _moneyElement) return;
    if (_syncType == SyncType::Sync)
        FollowInventory(change.newAmount, change.place);
    else if (change.type == Items::ChangeType::Add)
        Transfer(change.newAmount);
}

void InventoryCurrencyValletSync::Transfer(int amount)
{
    _wallet->AddMoneys(amount, _moneyType, false, 0.0f);
    // Reported as a change as well; the test for `Add` in `OnInventoryChanged` keeps it from
    // starting another transfer.
    _inventory->Remove(_moneyElement, amount);
}

void InventoryCurrencyValletSync::FollowInventory(int amount, const std::string& place)
{
    const int difference = Amount::Subtract(amount, _wallet->GetMoneys(false, _moneyType));
    if (difference > 0) _wallet->AddMoneys(difference, _moneyType, false, 0.0f, place);
    // `RemoveMoneys` gets a positive amount: 70 against 100 in the wallet gives -30, so 30 are
    // removed.
    if (difference < 0) _wallet->RemoveMoneys(-difference, _moneyType, false, 0.0f, place);
}

void InventoryCurrencyValletSync::FollowWallet()
{
    const int difference =
        Amount::Subtract(_wallet->GetMoneys(false, _moneyType), _inventory->GetAmount(_moneyElement));
    // A full inventory must not refuse this, or the amounts would drift apart.
    if (difference > 0) _inventory->AddAnyway(_moneyElement, difference);
    if (difference < 0) _inventory->Remove(_moneyElement, -difference);
}
