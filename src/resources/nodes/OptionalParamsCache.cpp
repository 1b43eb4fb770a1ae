/*
 * Searches the objects afresh on each call and keeps no list, so parameters on components added
 * later are found, too.
 */
#include "resources/nodes/OptionalParamsCache.hpp"

DESCRIBE(OptionalParamsCache) {}

std::vector<IOptionalSpawnParam*> OptionalParamsCache::ParamsList() const
{
    return Owner().GetComponentsInChildren<IOptionalSpawnParam>(SceneObject::Search::All);
}

IOptionalSpawnParam* OptionalParamsCache::Find(std::string_view name) const
{
    // Of several parameters with the same name, the first one listed wins.
    for (IOptionalSpawnParam* param : ParamsList())
        if (param->Name() == name) return param;
    return nullptr;
}
