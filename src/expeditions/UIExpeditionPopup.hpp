#pragma once
#include "engine/object/Event.hpp"

/// The window in which the player enters and leaves a place on the world map. It cannot be opened yet.
class UIExpeditionPopup {
public:
    static inline Event<> OnLeave; ///< he has confirmed that he leaves
};
