#pragma once
#include "items/elements/InventoryElement.hpp"
#include "save/SaveDamage.hpp"

class InventoryRoot;
class SceneObject;

/// One item with its amount.
class InventorySlot : public Object {
public:
    DESCRIBED(InventorySlot);
    struct SaveData {
        std::string uniqueKey; ///< name of the item
        int amount = 0;
        bool IsSound() const { return amount >= 0; }
        DESCRIBED(SaveData);
    };
    static constexpr std::string_view damageKey = "a slot of an inventory";
    Ref<InventoryElement> element;
    int amount = 0;

    InventorySlot() = default;
    InventorySlot(Ref<InventoryElement> element, int amount) : element(std::move(element)), amount(amount) {}

    /// Called after the slot has come into the inventory of an actor; `inventoryHost` is the actor's object, or none.
    virtual void OnAddSlot(SceneObject* /*inventoryHost*/) {}
    /// Called after the slot has left the inventory of an actor.
    virtual void OnRemoveSlot(SceneObject* /*inventoryHost*/) {}

    /// The record of this slot, from which `Load` restores it.
    virtual std::string Save() const;
    /// Changes nothing and returns false when `root` has no such item. Throws when the text is no record.
    virtual bool Load(const std::string& data, const InventoryRoot& root);

protected:
    template <class Data> static Data ParseRecord(const std::string& text)
    {
        Data record;
        if (!SaveDamage::Read(damageKey, record, text)) throw std::runtime_error("No record of a slot: " + text);
        return record;
    }
    bool Load(const SaveData& record, const std::string& text, const InventoryRoot& root);
};
