#pragma once
#include "engine/object/Component.hpp"
#include "resources/pickups/ResourceJumpSettings.hpp"

class CommonItem;
class InventoryCollection;

/// Throws out an amount as many small pickups, in real time. The component switches its object off while it works, so
/// give it an object of its own. If the game is saved meanwhile, the player owns what has not come out yet.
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
    float _range = 3;            ///< metres from this object to where the pickups land
    float _delayPerDrop = 0.02f; ///< seconds between two pickups
    bool _outlineEnable = true;
    ResourceJumpSettings _resourceJumpSettings;

    Ref<CommonItem> _item;
    int _owed = 0;
};
ENUM_NAMES(ChestDrop::TypeDrop, Random, Circle)
