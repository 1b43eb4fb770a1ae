// The lists of `World`. They are filled here because the kernel knows their classes only by name.
#include "engine/Engine.hpp"
#include "kernel/world/World.hpp"
#include "player/search/ResourceFinder.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"

// The optional tells "not searched yet" from "nothing found": a scene without any `T` gets an
// empty list and is not searched again.
template <class T> const World::List<T>& World::SearchOnce(std::optional<List<T>>& list)
{
    if (!list) {
        const std::vector<T*> found = Engine::Get().ActiveScene().GetComponentsInChildren<T>(SceneObject::Search::All);
        list.emplace(found.begin(), found.end());
    }
    return *list;
}

const World::List<ExtractableResource>& World::extractableResources() { return SearchOnce(_extractableResources); }

const World::List<ExtractableResourceSpawn>& World::extractableResourcesSpawns()
{
    return SearchOnce(_extractableResourcesSpawns);
}

const World::List<ExtractableResource>& World::chests()
{
    // Copies the whole list before erasing, so `extractableResources` keeps its other nodes. The
    // null test must stand first: a node may be gone since the first search, and its
    // `resourceType` could not be read then.
    if (!_chests) {
        _chests = extractableResources();
        std::erase_if(*_chests, [](const auto& node) { return !node || node->resourceType != ResourceType::Chest; });
    }
    return *_chests;
}

const World::List<ResourceFinder>& World::customResources() { return ResourceFinder::AllFinders(); }
