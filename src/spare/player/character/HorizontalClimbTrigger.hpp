#pragma once
#include "engine/object/Component.hpp"

/// Marks an area in which a player who otherwise moves only horizontally can go up and down, too.
class HorizontalClimbTrigger final : public Component {
public:
    DESCRIBED(HorizontalClimbTrigger);
};
