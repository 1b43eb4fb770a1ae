/*
 * Picks the ground closest in height, turns authored places from the object's space into that
 * ground's, and adds spots, paths and dunes to it there.
 */
#include "engine/render/ground/GroundPatch.hpp"
#include "engine/object/Live.hpp"
#include <algorithm>

DESCRIBE(GroundPatch) { FIELDS(_spots, _paths, _dunes); }

void GroundPatch::OnFirstFrame()
{
    const auto& grounds = AllLive<Ground>();
    if (grounds.empty()) return;
    const Ref<Ground> ground = std::ranges::min(grounds, {}, [this](const Ref<Ground>& each) {
        return std::abs(each->Owner().GetPosition().y - Owner().GetPosition().y);
    });
    for (const Ground::Spot& spot : _spots) {
        const Vector2 center = PlaceOn(*ground, spot.center);
        // A spot is added as a path of no length: both ends are its centre and the width is its
        // diameter, so a radius of 3 gives 6.
        ground->Add({spot.cover, {center, center}, 2 * spot.radius, spot.amount});
    }
    // Copied on purpose, as the points are overwritten and the path is then moved away, while
    // `_paths` keeps the authored places.
    for (Ground::Path path : _paths) {
        for (Vector2& point : path.points) point = PlaceOn(*ground, point);
        ground->Add(std::move(path));
    }
    for (const Ground::Dune& dune : _dunes)
        ground->AddDune({PlaceOn(*ground, dune.center), dune.size, dune.turn + Owner().GetRotation().ToEuler().y});
}

Vector2 GroundPatch::PlaceOn(const Ground& ground, Vector2 place) const
{
    const Vector3 inWorld = Owner().GetPosition() + Owner().GetRotation() * Vector3{place.x, 0, place.y};
    const Vector3 onGround = inWorld - ground.Owner().GetPosition();
    return {onGround.x, onGround.z};
}
