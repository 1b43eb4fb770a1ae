#pragma once
#include "engine/object/Component.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "items/inventory/IResourceRecipient.hpp"
#include "items/inventory/InventoryCollectionExtension.hpp"
#include "save/ISaveable.hpp"

class IDiNode;
class InventoryRoot;
class ISerializedInventoryItem;

/// Gives an actor an inventory, and keeps what is in it across runs of the game.
class CharacterInventory final : public Component, public IResourceRecipient, public ISaveable {
public:
    DESCRIBED(CharacterInventory);
    static constexpr int order = -10;
    struct SaveStruct {
        std::vector<InventoryCollectionExtension::SaveItem> inventoryItems;
        DESCRIBED(SaveStruct);
    };

    /// What the actor has. Available once the component has woken.
    CharacterInventoryCollection& Collection() const { return *_collection; }
    /// Adds pieces that have reached the actor, even if there is no room any more. The room was checked before they
    /// flew off.
    void AddResource(CommonItem& element, int count, const std::string& source) override;
    bool IsLoaded() const { return _isLoaded; } ///< whether the save had a record of this inventory
    void AddInventoryItem(Ref<InventoryElement> item, int count) { _collection->Add(item, count); }
    void AddCustomTypeItem(std::shared_ptr<InventorySlot> slot) { _collection->Add(std::move(slot)); }
    int GetInventoryCount() const { return _collection->GetSlotsItemsCount(); }
    int GetInventoryMaxCount() const { return _collection->maxItems(); }

    /// Raised at each save. Handlers add the items that belong to the actor but are still on their way to him; the save
    /// counts them as carried.
    Event<InventoryCollection&> onCountUnderWay;
    std::string Save() override;
    SaveableKeySource Source() const override;

    // For developers
    void Debug_AddAllItems(); ///< adds 1000 of each item for which there is room
    void Debug_RemoveAll();

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void Load();
    bool IsToBeGiven(const ISerializedInventoryItem& startItem) const;

    int _capacity = 0;       ///< how many different items there is room for
    int _maxItems = 1000000; ///< limit for the sum of all amounts
    bool _addAllItemsOnStart = false;
    std::string _collectionExternalKey; ///< under this key `DiNodeExternal` knows the collection; may be empty
    std::vector<std::shared_ptr<ISerializedInventoryItem>> _startItems;
    bool _externalSave = false; ///< keeps the items from scene to scene
    std::string _externalKey;   ///< the key of the record that scenes share
    Ref<InventoryRoot> _root;
    Ref<InventoryElement> _softMoneyItem; ///< its amount always equals the wallet's; may be none
    Ref<InventoryElement> _hardMoneyItem; ///< whatever the inventory gets of it is moved to the wallet; may be none
    std::vector<Ref<IConstraint>> _inventoryConstraints;

    std::shared_ptr<CharacterInventoryCollection> _collection;
    Ref<IDiNode> _node;
    bool _isLoaded = false;
};
