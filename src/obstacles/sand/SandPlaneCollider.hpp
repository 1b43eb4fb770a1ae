#pragma once
#include "engine/math/Ray.hpp"
#include "engine/object/Component.hpp"
#include "engine/physics/RayHit.hpp"
#include "engine/render/Mesh.hpp"
#include <optional>

class MeshCollider;
class SandPlane;
struct HeightMap;

/// Keeps walls, without floor or roof, around the sand that is too high to walk over. It stands below a `SandPlane`,
/// turned by 90 degrees about x: its x and y are the map's columns and rows, and its -z is up.
class SandPlaneCollider final : public Component {
public:
    DESCRIBED(SandPlaneCollider);
    static constexpr int order = -1;
    float height = 1;             ///< of the walls, metres
    std::uint8_t threshold = 128; ///< a higher red byte is solid

    /// The walls of so many columns and rows. Sand that reaches their border gets none there.
    /// They hold until the next call.
    const Mesh& GenerateMesh(const HeightMap& map, int sizex, int sizey);
    /// Whether solid sand lies above or below the point.
    bool IsInsideInCollider(Vector3 point) const;
    Vector3 ClosestPoint(Vector3 point) const;
    std::optional<RayHit> Raycast(const Ray& ray, float maxDistance) const;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Rebuild(const HeightMap& map);

    Ref<MeshCollider> _meshCollider;
    Ref<SandPlane> _sandPlane;
    bool _hasMesh = false;
    Mesh _meshCache; ///< refilled: fresh memory of this size costs more than all the rest
};
