/*
 * Collects the sources of one item and sorts them by distance from the host. Mineable nodes come
 * from the world's list or the caller's, pickups from the collection of live ones; both are
 * filtered first and then pass through the same sort. The results are plain pointers that own
 * nothing, and an empty vector means that no source fits.
 */
#include "trade/post/ResourceSearchExtension.hpp"
#include "engine/physics/Collider.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/AlivePickablesCollection.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "world/World.hpp"
#include <algorithm>

template <class T> static std::vector<T*> NearestSourceFirst(std::vector<T*> sources, const SceneObject& host)
{
    // The id settles equal distances, because this sort does not keep the order of equal elements.
    // Of two sources 4 m away with ids 12 and 7, number 7 comes first.
    std::ranges::sort(sources, {}, [here = host.GetPosition()](const T* source) {
        return std::pair(Distance(source->Owner().GetPosition(), here), source->GetId());
    });
    return sources;
}

std::vector<ExtractableResource*>
ResourceSearchExtension::SearchAllClosestMineResource(const SceneObject& host, const CommonItem& neededResource)
{
    return SearchClosestMineResource(World::GetActualWorld()->All<ExtractableResource>(), neededResource, host);
}

std::vector<ExtractableResource*>
ResourceSearchExtension::SearchClosestMineResource(const std::vector<Ref<ExtractableResource>>& availableResources,
                                                   const CommonItem& neededResource, const SceneObject& host)
{
    std::vector<ExtractableResource*> found;
    // Empty references are skipped, and items are compared by address, not by content.
    for (const auto& node : availableResources)
        if (node && node->Item() == &neededResource && node->IsLive() && node->IsResourceAvailable())
            found.push_back(node.Get());
    return NearestSourceFirst(std::move(found), host);
}

std::vector<PickUpResource*> ResourceSearchExtension::SearchAllClosestPickableItems(const SceneObject& host,
                                                                                    const CommonItem& neededResource)
{
    std::vector<PickUpResource*> found;
    for (const auto& pickup : DiNodeExternal::Get<AlivePickablesCollection>()->AliveResources())
        if (pickup && pickup->resourceType() == &neededResource && CanBeTaken(*pickup)) found.push_back(pickup.Get());
    return NearestSourceFirst(std::move(found), host);
}

bool ResourceSearchExtension::CanBeTaken(const PickUpResource& pickup)
{
    const auto* const trigger = pickup.GetComponent<Collider>();
    return trigger && trigger->IsLive() && pickup.resourceAmount() == 1 &&
           !pickup.Owner().GetComponentInParent<ResourcesCargo>();
}
