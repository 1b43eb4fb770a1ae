#pragma once
#include "engine/object/Asset.hpp"

class ADSettings final : public Asset {
public:
    DESCRIBED(ADSettings);
    bool enableAds = true; ///< while it is off, everybody is answered as if he had watched
    bool enabledLogs = false;
};
