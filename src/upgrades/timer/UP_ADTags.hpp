#pragma once
#include "upgrades/UPEnumType.hpp"

/// Names of the videos that skip a level's time.
struct UP_ADTags {
    /// Such as "ad_rewarded_upgrade_panel_skip_dorm_b"; empty for `None`.
    static std::string GetRewardPlacement(UPEnumType type);
    /// Such as "dorm_b".
    static std::string GetFormatType(UPEnumType type);
};
