/*
 * Answers searches in two stages. The physics world first yields colliders whose bounds come near,
 * then layers and exact shapes decide. Rays are spheres of radius 0, so all casts end in
 * `SphereCastAll`, and both overlap searches end in `FindOverlaps`. Results are sorted before they
 * are cut to the size of the caller's buffer.
 */
#include "engine/physics/Physics.hpp"
#include "engine/physics/LayerPairs.hpp"
#include "engine/physics/PhysicsWorld.hpp"
#include <algorithm>

std::optional<RayHit> Physics::Raycast(const Ray& ray, float maxDistance, LayerMask layers)
{
    return SphereCast(ray, 0, maxDistance, layers);
}

int Physics::RaycastAll(const Ray& ray, std::span<RayHit> hits, float maxDistance, LayerMask layers)
{
    return SphereCastAll(ray, 0, hits, maxDistance, layers);
}

std::optional<RayHit> Physics::SphereCast(const Ray& ray, float radius, float maxDistance, LayerMask layers)
{
    RayHit nearest;
    // The hits come sorted, so a buffer for one receives the nearest.
    return SphereCastAll(ray, radius, {&nearest, 1}, maxDistance, layers) ? std::optional(nearest) : std::nullopt;
}

int Physics::SphereCastAll(const Ray& ray, float radius, std::span<RayHit> hits, float maxDistance, LayerMask layers)
{
    struct Found {
        Shape::Hit hit;
        PlacedCollider* placed;
        bool operator<(const Found& other) const
        {
            // At equal distance the collider that woke first comes first. The grid's own order
            // depends on memory addresses and could differ from run to run.
            return hit.distance != other.hit.distance ? hit.distance < other.hit.distance
                                                      : placed->number < other.placed->number;
        }
    };
    auto& all = Engine::Get().Shared<std::vector<Found>>(); // kept for its memory
    all.clear();
    for (PlacedCollider* placed : PhysicsWorld::Get().FindAlong(ray, radius, maxDistance))
        if (layers.Contains(placed->collider.Owner().layer))
            if (const auto hit = placed->shape.Cast(ray, radius, maxDistance)) all.push_back({*hit, placed});
    std::sort(all.begin(), all.end());

    // Cut only after sorting, so that a small buffer loses the farthest hits. The returned number
    // counts what was written, not what was found.
    const std::size_t count = std::min(all.size(), hits.size());
    for (std::size_t i = 0; i < count; ++i) {
        const auto& [hit, placed] = all[i];
        // At the hit, the ray's point is the middle of the sphere. Going back along the normal by
        // the radius gives the point of contact: a sphere of radius 0.5 that lands on a floor at
        // height 0 has its middle at 0.5.
        hits[i] = {&placed->collider, ray.At(hit.distance) - hit.normal * radius, hit.normal, hit.distance};
    }
    return int(count);
}

static int FindOverlaps(const Shape& shape, std::span<Ref<Collider>> found, LayerMask layers)
{
    PhysicsWorld::Found& near = PhysicsWorld::Get().FindNear(shape.GetBounds());
    // This filters the world's own result list in place, so no other search may run before the
    // results are copied out.
    std::erase_if(near, [&](const PlacedCollider* placed) {
        return !layers.Contains(placed->collider.Owner().layer) || !shape.Overlaps(placed->shape);
    });
    std::sort(near.begin(), near.end(), [](const auto* a, const auto* b) { return a->number < b->number; });

    const std::size_t count = std::min(near.size(), found.size());
    for (std::size_t i = 0; i < count; ++i) found[i] = &near[i]->collider;
    return int(count);
}

int Physics::OverlapSphere(Vector3 center, float radius, std::span<Ref<Collider>> found, LayerMask layers)
{
    return FindOverlaps({.center = center, .radius = radius}, found, layers);
}

int Physics::OverlapBox(Vector3 center, Vector3 extents, const Quaternion& rotation, std::span<Ref<Collider>> found,
                        LayerMask layers)
{
    Shape box{.center = center, .extents = extents};
    for (Vector3& axis : box.axes) axis = rotation * axis;
    return FindOverlaps(box, found, layers);
}

// The change makes the physics world refresh the colliders of all bodies, so that existing
// overlaps are checked again in the next step.
void Physics::IgnoreLayers(int a, int b, bool isIgnored) { LayerPairs::Get().Ignore(a, b, isIgnored); }
