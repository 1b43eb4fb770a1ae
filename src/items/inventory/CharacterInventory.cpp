/*
 * Builds an actor's item collection, fills it from the save or with start items, and writes it
 * back. OnWake creates and publishes the collection, connects the wallet and loads, which sets
 * _isLoaded; OnFirstFrame relies on that to choose the start items. Save merges in what the
 * handlers of onCountUnderWay report, on a list of its own, so the merge leaves the carried
 * amounts alone.
 */
#include "items/inventory/CharacterInventory.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "items/elements/UseableItem.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/inventory/Amount.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"
#include "kernel/services/DiNode.hpp"
#include "save/SaveableExtension.hpp"
#include "save/user/ICurrencyVallet.hpp"

DESCRIBE(CharacterInventory::SaveStruct) { FIELDS(inventoryItems); }
DESCRIBE(CharacterInventory)
{
    FIELDS(_capacity, _maxItems, _addAllItemsOnStart, _collectionExternalKey, _startItems, _externalSave, _externalKey,
           _root, _softMoneyItem, _hardMoneyItem, _inventoryConstraints);
    OPERATIONS(Debug_AddAllItems, Debug_RemoveAll);
}

void CharacterInventory::OnWake()
{
    _collection = MakeOwned<CharacterInventoryCollection>(_capacity, &Owner());
    _collection->SetMaxItems(_maxItems);

    auto* const node = Owner().GetComponentInParent<DiNode>();
    _node = node;
    if (node) node->AddDependency(*_collection);
    if (!_collectionExternalKey.empty()) DiNodeExternal::Add(*_collection, _collectionExternalKey);

    // Before anything is loaded, so that the wallet follows.
    const Ref wallet = _softMoneyItem || _hardMoneyItem ? DiNodeExternal::Get<ICurrencyVallet>() : nullptr;
    InventoryCurrencyValletSync* softMoney = nullptr;
    if (wallet && _softMoneyItem)
        softMoney = &_collection->SetSyncCurrency(_softMoneyItem, *wallet, MoneyType::SoftCurrency, SyncType::Sync);
    if (wallet && _hardMoneyItem)
        _collection->SetSyncCurrency(_hardMoneyItem, *wallet, MoneyType::HardCurrency, SyncType::TransferFromInventory);

    // Set before Load, so that the record is looked up under the shared key.
    if (_externalSave) SaveableExtension::SetKey(*this, _externalKey);
    Load();
    // Asked only after Load, which may have brought a slot for the money; without one, the sync is
    // told to go by the wallet.
    if (softMoney && !_collection->HasSlot(_softMoneyItem)) softMoney->FollowWallet();
}

void CharacterInventory::OnFirstFrame()
{
    // Added only now, so CanAddElement does not ask these constraints while Load runs.
    _collection->constraints.AddRange(_inventoryConstraints);
    for (const auto& item : _startItems)
        if (IsToBeGiven(*item)) item->AddSlot(*_collection, _node.Get());
    if (_addAllItemsOnStart) Debug_AddAllItems();
}

/// Ordinary items are given only to a new player. Tools are given to others, too, unless they have them.
bool CharacterInventory::IsToBeGiven(const ISerializedInventoryItem& startItem) const
{
    return !_isLoaded || dynamic_cast<const UseableItem*>(startItem.Element().Get());
}

void CharacterInventory::Load()
{
    SaveStruct data;
    _isLoaded = SaveableExtension::LoadData(*this, data);
    if (_isLoaded) InventoryCollectionExtension::SetSaveArray(*_collection, data.inventoryItems, *_root);
}

std::string CharacterInventory::Save()
{
    // A copy of the list, but the slots in it are still the collection's own.
    IInventory::Slots saveable = _collection->GetSlots();
    InventoryCollection underWay;
    onCountUnderWay.RaiseGuarded(underWay);
    // 5 pieces carried and 3 under way are saved as 8, while the slot in the bag still says 5.
    for (const auto& coming : underWay.GetSlots()) {
        const auto carried = std::ranges::find(saveable, coming->element, &InventorySlot::element);
        if (carried == saveable.end())
            saveable.push_back(coming);
        else // a new slot for the record, so that the player's own stays as it is
            *carried = MakeOwned<InventorySlot>(coming->element, Amount::Add((*carried)->amount, coming->amount));
    }
    // Comes after the merge, so that items under way are filtered as well.
    std::erase_if(saveable, [](const auto& slot) { return !slot->element->IsSaveable(); });
    return WriteRecord(SaveStruct{InventoryCollectionExtension::GetSaveArray(saveable)});
}

SaveableKeySource CharacterInventory::Source() const
{
    return _externalSave ? SaveableKeySource::ExternalSave : SaveableKeySource::SceneSave;
}

void CharacterInventory::AddResource(CommonItem& element, int count, const std::string& source)
{
    // AddAnyway would make a slot even for 0 pieces, and a negative count would lower an existing
    // one.
    if (count > 0) _collection->AddAnyway(&element, count, source);
}

void CharacterInventory::Debug_AddAllItems()
{
    // Add refuses for want of room too, but logs a warning each time, so the check comes first.
    for (const auto& element : _root->Elements())
        if (!dynamic_cast<EquipmentItem*>(element.Get()) && _collection->CanAddElement(element))
            _collection->Add(element, 1000); // tools and props would only take the room of the goods
}

void CharacterInventory::Debug_RemoveAll()
{
    // RemoveSlot shortens the collection's own list, so the loop needs this copy.
    const IInventory::Slots slots = _collection->GetSlots();
    for (auto slot = slots.rbegin(); slot != slots.rend(); ++slot) _collection->RemoveSlot((*slot)->element);
}
