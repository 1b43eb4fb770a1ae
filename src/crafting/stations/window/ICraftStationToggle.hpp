#pragma once
#include "crafting/stations/CraftStationConfig.hpp"

/// Something in a station's list. It is only shown while its own tab, or the tab `All`, is chosen.
class ICraftStationToggle {
public:
    virtual ~ICraftStationToggle() = default;

    virtual bool IsDisable() const = 0; ///< whether it is hidden under every tab
    virtual CraftStationConfig::ToggleType Type() const = 0;
};
