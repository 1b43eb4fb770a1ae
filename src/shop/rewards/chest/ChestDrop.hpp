#pragma once
#include "engine/object/Component.hpp"
#include "resources/pickups/ResourceJumpSettings.hpp"

class CommonItem;
class InventoryCollection;

/// Throws out an amount of an item in many small pickups. Needs an object of its own: `Drop` switches that object off,
/// while the pickups still come out. A save that comes before the last pickup is out puts the remaining items into the
/// saved bag of the player.
class ChestDrop final : public Component {
public:
    DESCRIBED(ChestDrop);
    enum class TypeDrop : int { Random, Circle };

    /// Drops 31 pickups: 30 with equal amounts, and a last one with the remainder. If `amount` is below 30, the first
    /// 30 are empty and the last one holds everything.
    void Drop(CommonItem& item, int amount, float firstDelay);

private:
    void Spray(int amount);
    void Throw(int amount, float degrees);
    void CountOwed(InventoryCollection& underWay);

    TypeDrop _typeDrop = TypeDrop::Random;
    float _range = 3;            ///< metres from this object to where the pickups land
    float _delayPerDrop = 0.02f; ///< real seconds between two pickups
    bool _outlineEnable = true;
    ResourceJumpSettings _resourceJumpSettings;

    Ref<CommonItem> _item;
    int _owed = 0;
};
ENUM_NAMES(ChestDrop::TypeDrop, Random, Circle)
