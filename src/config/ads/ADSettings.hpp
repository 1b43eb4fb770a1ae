#pragma once
#include "engine/object/Asset.hpp"

class ADSettings final : public Asset {
public:
    DESCRIBED(ADSettings);
    bool enableAds = true; ///< shows ads; while off, every ad counts as watched
    bool enabledLogs = false;
};
