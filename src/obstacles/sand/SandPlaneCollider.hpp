#pragma once
#include "engine/math/Ray.hpp"
#include "engine/object/Component.hpp"
#include "engine/physics/RayHit.hpp"
#include "engine/render/Mesh.hpp"
#include <optional>

class MeshCollider;
class SandPlane;
struct HeightMap;

/// Builds walls around the sand that is too high to walk over. The walls have no floor and no roof. The object is a
/// child of a `SandPlane`, turned by 90 degrees about x: its x and y axes are the map's columns and rows, and its -z
/// points up.
class SandPlaneCollider final : public Component {
public:
    DESCRIBED(SandPlaneCollider);
    static constexpr int order = -1;
    float height = 1;             ///< how high the walls are, in metres
    std::uint8_t threshold = 128; ///< sand with a higher red byte (see `HeightMap`) is solid

    /// Builds the walls for the first `sizex` columns and `sizey` rows of the map. Sand that reaches the border of the
    /// patch gets no wall there. The mesh is valid until the next call.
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
    Mesh _meshCache; ///< reused, because allocating a mesh of this size takes longer than building it
};
