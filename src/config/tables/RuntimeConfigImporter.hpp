#pragma once
#include "engine/object/Describe.hpp"

/// Brings one part of the remote game configuration into the game.
class RuntimeConfigImporter : public Object {
public:
    /// The name under which `RemoteConfigsCacheService` keeps the imported text.
    virtual const std::string& DisplayName() const = 0;
    /// Imports `overrideConfig` or, when that is empty, the remote text. Returns the text that was imported; empty when
    /// there was none.
    virtual std::string Import(const std::string& overrideConfig) = 0;
};
