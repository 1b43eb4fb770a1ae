/*
 * Collects dependencies in the order of adding and ignores a repeated pair of object and key. The
 * same object under a second key is a new entry.
 */
#include "kernel/services/DiContainer.hpp"
#include <algorithm>

void DiContainer::AddDependency(Object& dependency, std::string_view key)
{
    const bool isThere = std::any_of(_dependencies.begin(), _dependencies.end(), [&](const DependencyRuntime& entry) {
        return entry.dependency == &dependency && entry.key == key;
    });
    if (!isThere) _dependencies.push_back({std::string(key), &dependency});
}
