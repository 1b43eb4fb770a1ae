#pragma once
#include "engine/object/Event.hpp"

/// Opens web pages outside the game. Nothing opens when the game has no window.
struct Browser {
    static inline Event<const std::string&> onOpen;
    static void Open(const std::string& address)
    {
        if (!address.empty()) onOpen(address);
    }
};
