#pragma once
#include "engine/object/Describe.hpp"

/// An object that a scene or template puts into a locator.
struct DependencySerialized {
    Ref<Object> dependency;
    std::string key = "default-name";
    DESCRIBED(DependencySerialized);
};
