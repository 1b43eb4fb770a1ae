#pragma once
#include "crafting/stations/CraftStationConfig.hpp"

/// Something in a station's list that its tabs show and hide.
class ICraftStationToggle {
public:
    virtual ~ICraftStationToggle() = default;

    virtual bool IsDisable() const = 0; ///< hidden under every tab
    virtual CraftStationConfig::ToggleType Type() const = 0;
};
