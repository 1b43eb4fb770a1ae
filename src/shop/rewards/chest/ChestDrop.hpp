#pragma once
#include "engine/object/Component.hpp"
#include "resources/pickups/ResourceJumpSettings.hpp"

class CommonItem;
class InventoryCollection;

/// Throws an item out as many small pickups, one after the other. `Drop` also switches its object off, so nothing else
/// may stand on that.
class ChestDrop final : public Component {
public:
    DESCRIBED(ChestDrop);
    enum class TypeDrop : int { Random, Circle };

    /// Throws out 30 equal pickups, then one with the remainder. So if `amount` is below 30, only the last one holds
    /// anything.
    void Drop(CommonItem& item, int amount, float firstDelay);

private:
    void Spray(int amount);
    void Throw(int amount, float degrees);
    void CountOwed(InventoryCollection& underWay);

    TypeDrop _typeDrop = TypeDrop::Random;
    float _range = 3;            ///< metres from this object to where the pickups land
    float _delayPerDrop = 0.02f; ///< unscaled seconds between two pickups
    bool _outlineEnable = true;
    ResourceJumpSettings _resourceJumpSettings;

    Ref<CommonItem> _item;
    int _owed = 0;
};
ENUM_NAMES(ChestDrop::TypeDrop, Random, Circle)
