#pragma once
#include "engine/object/Event.hpp"

/// Opens web pages outside the game. The application listens to `onOpen` when it has a window; otherwise nothing opens.
struct Browser {
    static inline Event<const std::string&> onOpen;
    static void Open(const std::string& address)
    {
        if (!address.empty()) onOpen(address);
    }
};
