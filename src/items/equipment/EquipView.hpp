#pragma once
#include "engine/object/Component.hpp"

/// The model of a piece of equipment.
class EquipView final : public Component {
public:
    DESCRIBED(EquipView);
};
