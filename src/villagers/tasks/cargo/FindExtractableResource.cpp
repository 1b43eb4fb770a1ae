/*
 * Checks the known node at every update, but searches and ends only when the rate limiter lets it
 * through. A node that is too far away or used up is forgotten first, so the search can replace
 * it. The task succeeds if it then holds a node, old or new.
 */
#include "engine/behaviour/Task.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "spots/Nearby.hpp"

/// Finds the nearest node of one kind that can be broken, unless `Resource` is one already. Takes up to 30 frames.
class FindExtractableResource final : public ActionTask<> {
public:
    DESCRIBED(FindExtractableResource);

protected:
    void OnUpdate() override
    {
        constexpr int framesBetween = 30;
        // With a findRadius of 10, a node 12 metres away is dropped, and one at exactly 10 is
        // kept.
        if (Resource && (GetDistance(*Resource) > findRadius || !Resource->IsResourceAvailable()))
            Resource.Set(nullptr);
        if (!TimeStaticService::RateLimiter(framesBetween)) return;
        if (!Resource) Resource.Set(FindNearest());
        EndAction(bool(Resource));
    }

private:
    float GetDistance(const Component& thing) const
    {
        return Distance(thing.Owner().GetPosition(), Agent().GetPosition());
    }

    ExtractableResource* FindNearest() const
    {
        constexpr int capacity = 512;
        Nearby nearby(Agent().GetPosition(), findRadius, findMask, {}, capacity);
        // Nearest first, so that the first node to pass the test below is also the closest one.
        std::ranges::stable_sort(nearby.colliders, {},
                                 [this](const Ref<Collider>& collider) { return GetDistance(*collider); });
        return nearby.Find<ExtractableResource>([this](const ExtractableResource& node) {
            return node.resourceType == ResourceType.Get() && node.IsResourceAvailable();
        });
    }

    Required<Ref<ExtractableResource>> Resource;
    Required<::ResourceType> ResourceType;
    float findRadius = 0; ///< metres
    LayerMask findMask;   ///< the layers of the nodes
};
DESCRIBE(FindExtractableResource) { FIELDS(Resource, ResourceType, findRadius, findMask); }
