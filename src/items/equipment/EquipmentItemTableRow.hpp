#pragma once
#include "items/skills/LevelMagnitude.hpp"

/// The damage, speed and other numbers of one tool, for each of its tiers.
struct EquipmentItemTableRow {
    std::string name;
    std::vector<LevelMagnitude> magnitudes;
    DESCRIBED(EquipmentItemTableRow);
    const std::string& RowKey() const { return name; }
};
