#pragma once
#include "engine/object/Component.hpp"

/// An area in which a player with a `Player_HorizontalClimb` can go up and down. Elsewhere he stays at one height.
class HorizontalClimbTrigger final : public Component {
public:
    DESCRIBED(HorizontalClimbTrigger);
};
