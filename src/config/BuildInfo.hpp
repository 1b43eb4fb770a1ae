#pragma once
#include "engine/object/Asset.hpp"

/// Tells this build of the game from others.
class BuildInfo final : public Asset {
public:
    DESCRIBED(BuildInfo);
    std::string BuildId;
};
