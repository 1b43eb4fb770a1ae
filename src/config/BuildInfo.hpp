#pragma once
#include "engine/object/Asset.hpp"

/// Identifies this build of the game.
class BuildInfo final : public Asset {
public:
    DESCRIBED(BuildInfo);
    std::string BuildId;
};
