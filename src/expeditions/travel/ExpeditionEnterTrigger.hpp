#pragma once
#include "engine/object/Component.hpp"

/// The place from which the player rides to the world map. It leads nowhere yet.
class ExpeditionEnterTrigger final : public Component {
public:
    DESCRIBED(ExpeditionEnterTrigger);
    static ExpeditionEnterTrigger* Find();
};
