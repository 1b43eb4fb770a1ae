#pragma once
#include "items/inventory/ChangeArgs.hpp"
#include "save/user/MoneyType.hpp"

class CharacterInventoryCollection;
class ICurrencyVallet;

enum class SyncType : int {
    Sync,                 ///< inventory and wallet hold the same amount
    TransferFromInventory ///< whatever comes into the inventory goes on into the wallet
};
ENUM_NAMES(SyncType, Sync, TransferFromInventory)

/// Keeps an item that is money in step with the wallet, as long as the inventory lives.
class InventoryCurrencyValletSync final : public Object {
public:
    InventoryCurrencyValletSync(CharacterInventoryCollection& inventory, ICurrencyVallet& wallet,
                                Ref<InventoryElement> moneyElement, MoneyType moneyType, SyncType syncType);
    /// Sets the amount in the inventory to that of the wallet.
    void FollowWallet();

private:
    void OnInventoryChanged(const ChangeArgs& change);
    void Transfer(int amount);
    void FollowInventory(int amount, const std::string& place);

    Ref<CharacterInventoryCollection> _inventory;
    Ref<ICurrencyVallet> _wallet;
    Ref<InventoryElement> _moneyElement;
    MoneyType _moneyType;
    SyncType _syncType;
};
