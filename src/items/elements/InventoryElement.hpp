#pragma once
#include "engine/object/Asset.hpp"

class Sprite;

/// Whatever an inventory can hold: a resource, money, a tool. The name of the asset is its identity in saves, tables
/// and look-ups.
class InventoryElement : public Asset {
public:
    DESCRIBED(InventoryElement);

    /// Only for display: inventories do not limit amounts by it.
    virtual int MaxStackCount() const { return 1; }
    virtual bool IsSaveable() const { return true; }
    virtual Ref<Sprite> DefaultIcon() const { return nullptr; }
};
