#pragma once
#include "engine/object/Describe.hpp"

/// Brings one part of the remote game configuration into the game.
class RuntimeConfigImporter : public Object {
public:
    /// The name under which its text is kept.
    virtual const std::string& DisplayName() const = 0;
    /// `overrideConfig` stands in for the remote text, unless it is empty. Gives the text that was imported; empty when
    /// there was none.
    virtual std::string Import(const std::string& overrideConfig) = 0;
};
