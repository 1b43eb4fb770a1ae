#pragma once
#include "engine/object/Asset.hpp"

class ADSettings final : public Asset {
public:
    DESCRIBED(ADSettings);
    bool enableAds = true; ///< false: each request for an ad counts as watched at once
    bool enabledLogs = false;
};
