#pragma once
#include "upgrades/popup/PopupInfo.hpp"

/// What the popup says about the tier of a tool that has just been bought.
class IUpgradeBenchEquipmentInfo {
public:
    virtual ~IUpgradeBenchEquipmentInfo() = default;
    virtual std::vector<PopupInfo::PopupSlot> GetPopupSlots() const = 0;
    virtual std::string GetTitleString() const = 0;
};
