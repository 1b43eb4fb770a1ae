/*
 * Watches the nodes and spawns below it and reports when all of them are felled. `OnFirstFrame`
 * collects them once, so later additions do not count, and each felling then checks the whole
 * group again.
 */
#include "resources/nodes/ResourcesGroup.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/ExtractableResourceSpawn.hpp"
#include <algorithm>

DESCRIBE(ResourcesGroup) { FIELDS(OnGroupInit, OnGroupCompleted); }

void ResourcesGroup::OnFirstFrame()
{
    constexpr auto active = SceneObject::Search::ActiveOnly;
    for (auto* resource : Owner().GetComponentsInChildren<ExtractableResource>(active)) {
        // Its spawn is counted in its place.
        if (resource->Owner().GetComponentInParent<ExtractableResourceSpawn>()) continue;
        _resources.emplace_back(resource);
        resource->onFelled.Add(this, &ResourcesGroup::OnResourceExtracted);
    }
    for (auto* spawn : Owner().GetComponentsInChildren<ExtractableResourceSpawn>(active)) {
        _spawns.emplace_back(spawn);
        spawn->OnDestroyEvent.Add(this, &ResourcesGroup::OnResourceExtracted);
    }
    const bool isDone = IsDone();
    // A group that is done from the start, say from a save, raises both events, this one first.
    OnGroupInit(isDone);
    if (isDone) OnGroupCompleted();
}

void ResourcesGroup::OnResourceExtracted()
{
    // No flag remembers the completion, so nodes that grow back and are felled again raise the
    // event again.
    if (IsDone()) OnGroupCompleted();
}

/// Nodes that no longer exist were felled for good.
bool ResourcesGroup::IsDone() const
{
    // An empty group counts as done.
    return std::ranges::all_of(_resources, [](const auto& resource) { return !resource || resource->IsFelled(); }) &&
           std::ranges::all_of(_spawns, [](const auto& spawn) { return !spawn || spawn->IsDestroyed(); });
}
