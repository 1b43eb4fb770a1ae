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

    /// What the actor has. It is there since the component woke.
    CharacterInventoryCollection& Collection() const { return *_collection; }
    /// Pieces that have arrived are taken in any case: whoever let them fly has asked for room.
    void AddResource(CommonItem& element, int count, const std::string& source) override;
    bool IsLoaded() const { return _isLoaded; } ///< the save had a record of it
    void AddInventoryItem(Ref<InventoryElement> item, int count) { _collection->Add(item, count); }
    void AddCustomTypeItem(std::shared_ptr<InventorySlot> slot) { _collection->Add(std::move(slot)); }
    int GetInventoryCount() const { return _collection->GetSlotsItemsCount(); }
    int GetInventoryMaxCount() const { return _collection->maxItems(); }

    /// At each save: what is the actor's but has not arrived yet is added to the list. The record counts it as carried.
    Event<InventoryCollection&> onCountUnderWay;
    std::string Save() override;
    SaveableKeySource Source() const override;

    // For developers
    void Debug_AddAllItems(); ///< 1000 of each that there is room for
    void Debug_RemoveAll();

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void Load();
    bool IsToBeGiven(const ISerializedInventoryItem& startItem) const;

    int _capacity = 0;       ///< slots
    int _maxItems = 1000000; ///< sum of all amounts
    bool _addAllItemsOnStart = false;
    std::string _collectionExternalKey; ///< under which the whole game finds the collection; may be empty
    std::vector<std::shared_ptr<ISerializedInventoryItem>> _startItems;
    bool _externalSave = false; ///< the items come along from scene to scene
    std::string _externalKey;   ///< of the record that comes along
    Ref<InventoryRoot> _root;
    Ref<InventoryElement> _softMoneyItem; ///< always as many as the wallet holds; may be none
    Ref<InventoryElement> _hardMoneyItem; ///< goes on into the wallet; may be none
    std::vector<Ref<IConstraint>> _inventoryConstraints;

    std::shared_ptr<CharacterInventoryCollection> _collection;
    Ref<IDiNode> _node;
    bool _isLoaded = false;
};
