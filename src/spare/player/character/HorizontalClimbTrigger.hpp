#pragma once
#include "engine/object/Component.hpp"

/// Marks a trigger inside which a player who is kept at one height may go up and down.
class HorizontalClimbTrigger final : public Component {
public:
    DESCRIBED(HorizontalClimbTrigger);
};
