#pragma once
#include "engine/object/Object.hpp"

/// Loads the scenes of expeditions while the game goes on.
class AsyncLoadScene final : public Object {
public:
    bool IsProcess = false; ///< it is loading, and has already noted the scene that comes
};
