/*
 * Runs one sphere query into a buffer of fixed size and filters by tag afterwards, so colliders
 * with other tags use up `capacity` too.
 */
#include "spots/Nearby.hpp"
#include "engine/physics/Physics.hpp"

Nearby::Nearby(Vector3 center, float radius, LayerMask layers, std::string_view tag, int capacity)
    : colliders(std::max(capacity, 0))
{
    colliders.resize(Physics::OverlapSphere(center, radius, colliders, layers));
    if (!tag.empty()) std::erase_if(colliders, [&](const auto& collider) { return collider->Owner().tag != tag; });
}
