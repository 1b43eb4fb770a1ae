#pragma once
#include "engine/object/Component.hpp"
#include <optional>

class MeshCollider;
class VineGroup;
struct Mesh;

/// Gives each living vine of a group two eight-sided columns: one stops the player, the other is found by the
/// flamethrower. `_mainCollider`, `_triggerCollider` and `_collisionCollider` must be at the position of this object,
/// without rotation or scale.
class VineGroupCollider final : public Component {
public:
    DESCRIBED(VineGroupCollider);

    /// The corners of the columns that the flamethrower looks for, in the world.
    const std::vector<Vector3>& MeshColliderVertices() const { return _meshColliderVertices; }
    int Level() const;
    bool IsLock() const;

protected:
    void OnWake() override;

private:
    void CombineMeshes(const std::vector<Vector3>& points);
    Mesh GenerateMesh(const std::vector<Vector3>& points, float width, float height) const;
    static Mesh CreateOctagonalMesh(float width, float height);

    // In metres. A width is the distance from the vine to the corners of its column
    float _widthCollision = 0.5f, _heightCollision = 2;
    float _widthTrigger = 0.5f, _heightTrigger = 2;
    Ref<MeshCollider> _mainCollider; ///< on the group's object; vines burn only while the flame touches this collider
    Ref<MeshCollider> _triggerCollider;   ///< on this object: the flamethrower's searches find it
    Ref<MeshCollider> _collisionCollider; ///< stops the player
    Ref<VineGroup> _vineGroup;

    std::vector<Vector3> _meshColliderVertices;
    std::optional<std::size_t> _builtCount; ///< living vines at the last build; the same number means no change
};
