#pragma once
#include "items/elements/InventoryElement.hpp"

class SceneObject;

/// An item that does something to whoever puts it on.
class UseableItem : public InventoryElement {
public:
    DESCRIBED(UseableItem);

    /// `source`: the actor who puts it on.
    virtual void Activate(SceneObject& source) = 0;
    virtual void Deactivate(SceneObject& source) = 0;
};
