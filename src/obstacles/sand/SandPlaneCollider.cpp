/*
 * Turns each changed read-back into a wall mesh by marching squares and hands it to the
 * `MeshCollider` on the same object. It listens to the plane only while enabled. Closest points
 * and rays are answered by that collider, but the walls enclose no volume, so the test for being
 * inside reads the height map instead.
 */
#include "obstacles/sand/SandPlaneCollider.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "obstacles/sand/SandPlane.hpp"

DESCRIBE(SandPlaneCollider) { FIELDS(height, threshold); }

namespace {
/// Marching squares: a cell lies between the middles of four pixels, and its walls join the middles of its sides.
struct WallGenerator {
    enum Side { Left, Right, Bottom, Top };
    struct Wall {
        Side from, to; ///< the order says which way it faces
    };
    /// The index is the sum of the cell's solid corners: 1 lower left, 2 lower right, 4 upper left, 8 upper right.
    static inline const std::vector<Wall> wallsOfCell[16] = {
        {},
        {{Left, Bottom}},
        {{Bottom, Right}},
        {{Left, Right}},
        {{Top, Left}},
        {{Top, Bottom}},
        {{Bottom, Right}, {Top, Left}},
        {{Top, Right}},
        {{Right, Top}},
        {{Left, Bottom}, {Right, Top}},
        {{Bottom, Top}},
        {{Left, Top}},
        {{Right, Left}},
        {{Right, Bottom}},
        {{Bottom, Left}},
        {},
    };

    Vector3 up;
    Mesh& mesh;

    void AddCell(int column, int row, int solidCorners)
    {
        // Indexed by `Side`, in pixels. Pixel middles lie at .5, so the cell of column 0 and row 0
        // spans 0.5 to 1.5, and the middle of its left side is (0.5, 1).
        constexpr Vector3 middles[] = {{0.5f, 1, 0}, {1.5f, 1, 0}, {1, 0.5f, 0}, {1, 1.5f, 0}};
        const Vector3 corner{float(column), float(row), 0};
        for (const auto [from, to] : wallsOfCell[solidCorners])
            AddWall((corner + middles[from]) * SandPlane::voxelSize, (corner + middles[to]) * SandPlane::voxelSize);
    }
    void AddWall(Vector3 from, Vector3 to)
    {
        const auto first = std::uint32_t(mesh.vertices.size());
        // With `up` along -z this points away from the solid corner. For cell 1 the wall runs from
        // (0.5, 1) to (1, 0.5), and the normal points to the upper right, away from the lower left
        // pixel.
        const Vector3 normal = Cross(to - from, up).Normalized();
        for (const Vector3 corner : {from, from + up, to, to + up}) mesh.vertices.push_back({corner, normal, {}});
        for (const std::uint32_t corner : {0, 2, 3, 1, 0, 3}) mesh.indices.push_back(first + corner);
    }
};
}

void SandPlaneCollider::OnWake()
{
    _meshCollider = GetComponent<MeshCollider>();
    _sandPlane = Owner().GetComponentInParent<SandPlane>();
}

void SandPlaneCollider::OnEnabled() { _sandPlane->onRecalculate.Add(this, &SandPlaneCollider::Rebuild); }
void SandPlaneCollider::OnDisabled() { _sandPlane->onRecalculate.Remove(this, &SandPlaneCollider::Rebuild); }

void SandPlaneCollider::Rebuild(const HeightMap& map)
{
    _meshCollider->SetMesh(GenerateMesh(map, _sandPlane->SizeXTexture(), _sandPlane->SizeZTexture()));
    _hasMesh = true;
}

const Mesh& SandPlaneCollider::GenerateMesh(const HeightMap& map, int sizex, int sizey)
{
    _meshCache.vertices.clear();
    _meshCache.indices.clear();
    // The object's -z points up in the world, hence the minus.
    WallGenerator walls{.up = {0, 0, -height}, .mesh = _meshCache};
    for (int row = 0; row + 1 < sizey; ++row) {
        const std::uint16_t *const lower = &map.pixels[row * HeightMap::size], *const upper = lower + HeightMap::size;
        // Column 0 only fills the right corners; the first cell is complete at column 1. If just
        // the lower pixel of column 0 is solid, `corners` is 2 there, then 2 >> 1 = 1 at column 1:
        // a wall from Left to Bottom. The mask drops the old upper left bit, which would otherwise
        // land on the lower right.
        int corners = 0;
        for (int column = 0; column < sizex; ++column) {
            // The right corners of one cell are the left ones of the next.
            corners = (corners >> 1 & 0b0101) + 2 * (HeightMap::Red(lower[column]) > threshold) +
                      8 * (HeightMap::Red(upper[column]) > threshold);
            if (column > 0 && corners != 0 && corners != 0b1111) walls.AddCell(column - 1, row, corners);
        }
    }
    return _meshCache;
}

bool SandPlaneCollider::IsInsideInCollider(Vector3 point) const
{
    if (!_hasMesh) return false;
    // The map always spans `MaxSize`, however small the patch is: 8 m along an axis is a share of
    // 0.25. The local z is not tested, so height plays no part.
    const Vector3 share = Owner().ToLocal(point) / SandPlane::MaxSize;
    if (share.x < 0 || share.x > 1 || share.y < 0 || share.y > 1) return false;
    return std::min(int(_sandPlane->TempTexture()->Sample({share.x, share.y}) * 256), 255) > threshold;
}

Vector3 SandPlaneCollider::ClosestPoint(Vector3 point) const { return _meshCollider->ClosestPoint(point); }

std::optional<RayHit> SandPlaneCollider::Raycast(const Ray& ray, float maxDistance) const
{
    return _meshCollider->Raycast(ray, maxDistance);
}
