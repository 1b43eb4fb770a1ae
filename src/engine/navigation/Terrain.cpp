#include "engine/navigation/Terrain.hpp"
#include "engine/physics/PhysicsWorld.hpp"
#include "engine/physics/SolidMesh.hpp"

static bool IsTerrain(const PlacedCollider& placed, LayerMask layers)
{
    return !placed.body && !placed.collider.IsTrigger() && layers.Contains(placed.collider.Owner().layer);
}

/// A box, or around what is round an eight-sided column.
static void AddColumn(Terrain& terrain, const Shape& shape)
{
    const Vector3 size = shape.extents;
    std::vector<Vector3> outline{
        {-size.x, 0, -size.z}, {-size.x, 0, size.z}, {size.x, 0, size.z}, {size.x, 0, -size.z}};
    if (shape.radius > 0) {
        outline.clear();
        for (int i = 0; i < 8; ++i)
            outline.push_back(Quaternion::Euler({0, 45.0f * i, 0}) * Vector3{0, 0, shape.radius});
    }
    const Vector3 half = shape.axes[1] * (size.y + shape.radius);
    for (Vector3& corner : outline) corner = shape.ToWorld(corner) - half;

    const auto add = [&](Vector3 a, Vector3 b, Vector3 c) { terrain.corners.insert(terrain.corners.end(), {a, b, c}); };
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Vector3 first = outline[0] + half * 2, a = outline[i], b = outline[(i + 1) % outline.size()];
        add(first, a + half * 2, b + half * 2);
        add(a, b, b + half * 2);
        add(a, b + half * 2, a + half * 2);
    }
    if (shape.axes[1].y > 0.999f) terrain.blocks.push_back({outline, outline[0].y + 2 * half.y});
}

Terrain Terrain::Collect(LayerMask layers)
{
    Terrain terrain;
    for (const PlacedCollider* placed : PhysicsWorld::Get().FindNear({{}, Vector3::one * 1e9f})) {
        const Shape& shape = placed->shape;
        if (!IsTerrain(*placed, layers)) continue;
        if (!shape.mesh) {
            AddColumn(terrain, shape);
            continue;
        }
        for (const SolidMesh::Triangle& triangle : shape.mesh->GetTriangles())
            for (Vector3 corner : triangle) terrain.corners.push_back(shape.ToWorld(corner));
    }
    return terrain;
}

Vector3 Terrain::SetDown(Vector3 point, LayerMask layers)
{
    constexpr float above = 0.5f, below = 0.5f; // metres
    const Ray down{point + Vector3::up * above, -Vector3::up};
    float distance = INFINITY;
    for (const PlacedCollider* placed : PhysicsWorld::Get().FindAlong(down, 0, above + below))
        if (IsTerrain(*placed, layers))
            if (const auto hit = placed->shape.Cast(down, 0, above + below))
                distance = std::min(distance, hit->distance);
    return distance < INFINITY ? down.At(distance) : point;
}
