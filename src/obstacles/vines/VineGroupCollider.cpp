/*
 * Turns the positions of a group's living vines into collision meshes. Each `onUpdate` of the
 * group leads to `CombineMeshes`, which rebuilds them if the number of vines has changed.
 * `GenerateMesh` repeats one column at each vine and merges the copies, so a collider needs a
 * single mesh however many vines there are.
 */
#include "obstacles/vines/VineGroupCollider.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "engine/render/Mesh.hpp"
#include "obstacles/vines/VineGroup.hpp"

DESCRIBE(VineGroupCollider)
{
    FIELDS(_widthCollision, _heightCollision, _widthTrigger, _heightTrigger, _mainCollider, _triggerCollider,
           _collisionCollider, _vineGroup);
}

void VineGroupCollider::OnWake()
{
    _vineGroup->onUpdate.Add(this, &VineGroupCollider::CombineMeshes);
    _vineGroup->EndWhenCleared(Owner());
}

int VineGroupCollider::Level() const { return _vineGroup->Level(); }
bool VineGroupCollider::IsLock() const { return _vineGroup->LockInteractable(); }

void VineGroupCollider::CombineMeshes(const std::vector<Vector3>& points)
{
    // Stores the new count and compares the old one in one step. The first call builds even for
    // zero vines, since an empty optional equals no number. A hit that kills no vine ends here.
    if (std::exchange(_builtCount, points.size()) == points.size()) return;
    const Mesh interaction = GenerateMesh(points, _widthTrigger, _heightTrigger);
    _meshColliderVertices.clear();
    for (const Vertex& vertex : interaction.vertices)
        _meshColliderVertices.push_back(_triggerCollider->Owner().ToWorld(vertex.position));
    _mainCollider->SetMesh(interaction);
    _triggerCollider->SetMesh(interaction);
    _collisionCollider->SetMesh(GenerateMesh(points, _widthCollision, _heightCollision));
}

Mesh VineGroupCollider::GenerateMesh(const std::vector<Vector3>& points, float width, float height) const
{
    const Mesh column = CreateOctagonalMesh(width, height);
    Mesh all;
    all.vertices.reserve(points.size() * column.vertices.size());
    all.indices.reserve(points.size() * column.indices.size());
    for (const Vector3 point : points) {
        // Must be read before this column's corners are added: with 16 corners a column, the third
        // vine's indices start at 32.
        const auto first = std::uint32_t(all.vertices.size());
        const Vector3 foot = point - Owner().GetPosition();
        for (const std::uint32_t index : column.indices) all.indices.push_back(first + index);
        for (const Vertex& corner : column.vertices) all.vertices.emplace_back().position = foot + corner.position;
    }
    return all;
}

Mesh VineGroupCollider::CreateOctagonalMesh(float width, float height)
{
    constexpr std::uint32_t sides = 8;
    Mesh column;
    for (const float y : {0.f, height})
        for (std::uint32_t k = 0; k < sides; ++k) {
            // Corners 0 to 7 form the bottom ring and 8 to 15 the top one, so `k + sides` lies
            // right above `k`.
            const float angle = float(k) * 360 / sides * degreesToRadians;
            column.vertices.emplace_back().position = {std::cos(angle) * width, y, std::sin(angle) * width};
        }
    for (std::uint32_t k = 0; k < sides; ++k) {
        const std::uint32_t next = (k + 1) % sides;
        column.indices.insert(column.indices.end(), {k, next + sides, next, k, k + sides, next + sides});
        // At k = 0 and k = 7 a lid triangle would use corner 0 twice and have no area, so six
        // remain for each lid.
        const bool hasLids = k != 0 && next != 0; // bottom and top are fans from their first corner
        if (hasLids) column.indices.insert(column.indices.end(), {0, next, k, sides, next + sides, k + sides});
    }
    return column;
}
