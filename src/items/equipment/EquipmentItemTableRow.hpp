#pragma once
#include "items/skills/LevelMagnitude.hpp"

/// The numbers of the tiers of one tool.
struct EquipmentItemTableRow {
    std::string name; ///< of the tool
    std::vector<LevelMagnitude> magnitudes;
    DESCRIBED(EquipmentItemTableRow);
    const std::string& RowKey() const { return name; }
};
