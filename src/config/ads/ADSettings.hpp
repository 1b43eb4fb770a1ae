#pragma once
#include "engine/object/Asset.hpp"

class ADSettings final : public Asset {
public:
    DESCRIBED(ADSettings);
    bool enableAds = true; ///< false: no ad is shown, and each one counts as watched at once
    bool enabledLogs = false;
};
