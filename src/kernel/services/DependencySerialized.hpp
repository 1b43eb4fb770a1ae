#pragma once
#include "engine/object/Describe.hpp"

/// An authored entry of a `DiNode` or `DiNodeExternal`: an object, and the key under which others find it there.
struct DependencySerialized {
    Ref<Object> dependency;
    std::string key = "default-name";
    DESCRIBED(DependencySerialized);
};
