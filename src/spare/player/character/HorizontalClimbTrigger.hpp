#pragma once
#include "engine/object/Component.hpp"

/// Marks an area in which the player can go up and down, even if he is kept at one height outside of it.
class HorizontalClimbTrigger final : public Component {
public:
    DESCRIBED(HorizontalClimbTrigger);
};
