#pragma once
#include "engine/object/Component.hpp"
#include "resources/pickups/ResourceJumpSettings.hpp"

class CommonItem;
class InventoryCollection;

/// Sprays an amount around itself as many pickups, in real time. It switches its object off and goes on, so it needs
/// one of its own. Each save counts what it still owes as the player's.
class ChestDrop final : public Component {
public:
    DESCRIBED(ChestDrop);
    enum class TypeDrop : int { Random, Circle };

    /// Drops the amount in 30 equal shares, which may be 0, and one with the rest.
    void Drop(CommonItem& item, int amount, float firstDelay);

private:
    void Spray(int amount);
    void Throw(int amount, float degrees);
    void CountOwed(InventoryCollection& underWay);

    TypeDrop _typeDrop = TypeDrop::Random;
    float _range = 3;            ///< metres
    float _delayPerDrop = 0.02f; ///< seconds
    bool _outlineEnable = true;
    ResourceJumpSettings _resourceJumpSettings;

    Ref<CommonItem> _item;
    int _owed = 0;
};
ENUM_NAMES(ChestDrop::TypeDrop, Random, Circle)
