#pragma once
#include "engine/object/Component.hpp"

/// Marks an area in which the player can go up and down, even while he is otherwise kept at one height.
class HorizontalClimbTrigger final : public Component {
public:
    DESCRIBED(HorizontalClimbTrigger);
};
