#pragma once
#include "engine/object/Event.hpp"

/// Pages outside the game. Whoever has a screen hears what to open.
struct Browser {
    static inline Event<const std::string&> onOpen;
    static void Open(const std::string& address)
    {
        if (!address.empty()) onOpen(address);
    }
};
