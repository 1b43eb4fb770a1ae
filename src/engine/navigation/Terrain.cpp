#include "engine/navigation/Terrain.hpp"
#include "engine/math/Quaternion.hpp"
#include "engine/physics/SolidMesh.hpp"

Terrain Terrain::Triangulated() const
{
    Terrain terrain = *this;
    for (const auto& [shape, area] : solids) terrain.Add(shape, area);
    return terrain;
}

void Terrain::Add(const Shape& shape, int area)
{
    if (!shape.mesh) return AddColumn(shape, area);
    const TriangleTree& surface = shape.mesh->Triangles();
    for (std::size_t i = 0; i < surface.Count(); ++i) {
        const auto [a, b, c] = surface.At(i);
        Add({shape.ToWorld(a), shape.ToWorld(b), shape.ToWorld(c), area});
    }
}

/// A box, or around what is round an eight-sided column.
void Terrain::AddColumn(const Shape& shape, int area)
{
    const Vector3 size = shape.extents;
    std::vector<Vector3> outline{
        {-size.x, 0, -size.z}, {-size.x, 0, size.z}, {size.x, 0, size.z}, {size.x, 0, -size.z}};
    if (shape.radius > 0) {
        outline.clear();
        for (int i = 0; i < 8; ++i)
            outline.push_back(Quaternion::Euler({0, 45.0f * i, 0}) * Vector3{0, 0, shape.radius});
    }
    const Vector3 height = shape.axes[1] * (2 * (size.y + shape.radius));
    for (Vector3& corner : outline) corner = shape.ToWorld(corner) - height / 2;

    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Vector3 a = outline[i], b = outline[(i + 1) % outline.size()];
        Add({outline[0] + height, a + height, b + height, area});
        Add({a, b, b + height, area});
        Add({a, b + height, a + height, area});
    }
    if (shape.axes[1].y > 0.999f) blocks.push_back({outline, outline[0].y + height.y});
}

void Terrain::Add(const Triangle& triangle)
{
    const auto& [a, b, c, area] = triangle;
    if (bounds.Intersects(Bounds::FromCorners(Min(a, Min(b, c)), Max(a, Max(b, c))))) triangles.push_back(triangle);
}
