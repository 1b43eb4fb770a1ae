#pragma once
#include "items/elements/InventoryElement.hpp"

class InventoryRoot;
class SceneObject;

/// One item with its amount.
class InventorySlot : public Object {
public:
    DESCRIBED(InventorySlot);
    Ref<InventoryElement> element;
    int amount = 0;

    InventorySlot() = default;
    InventorySlot(Ref<InventoryElement> element, int amount) : element(std::move(element)), amount(amount) {}

    /// After it has come into the inventory of an actor; `inventoryHost` is the actor's object, or none.
    virtual void OnAddSlot(SceneObject* /*inventoryHost*/) {}
    /// After it has left it.
    virtual void OnRemoveSlot(SceneObject* /*inventoryHost*/) {}

    /// Its record: {"uniqueKey":"Screw","amount":12}
    virtual std::string Save() const;
    /// False, and unchanged, when the registry has no such item. Throws when the text is no record.
    virtual bool Load(const std::string& data, const InventoryRoot& root);
};
