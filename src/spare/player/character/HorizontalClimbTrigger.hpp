#pragma once
#include "engine/object/Component.hpp"

/// Marks an area in which the player can go up and down, even if his height is fixed elsewhere.
class HorizontalClimbTrigger final : public Component {
public:
    DESCRIBED(HorizontalClimbTrigger);
};
