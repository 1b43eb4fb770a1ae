/*
 * Builds a flat band at the height of the shape's top, two triangles for each edge, between the
 * outline and a copy of it moved inwards. It reads the control points and not the finished mesh,
 * so it does not matter which of the two components wakes first.
 */
#include "engine/render/MaterialAsset.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "world/zones/PolyShape.hpp"

/// Lays a band along the inner side of a shape's outline.
class PolyShapeBorder final : public Component {
public:
    DESCRIBED(PolyShapeBorder);
    static constexpr int order = PolyShape::order;

protected:
    void OnWake() override
    {
        const std::vector<Vector2> points = _polyShape->ControlPoints();
        const std::size_t count = points.size();
        const auto inwards = [&](std::size_t i) {
            const Vector2 along = (points[(i + 1) % count] - points[i % count]).Normalized();
            return Vector2{-along.y, along.x};
        };
        const auto at = [&](std::size_t i, float inset) {
            // Adding `count` before taking 1 keeps the unsigned index from wrapping at corner 0.
            const Vector2 before = inwards(i + count - 1), after = inwards(i);
            // Moves the corner so that the band is equally wide along both edges. At a square
            // corner with the inward normals (1, 0) and (0, 1), an inset of 2 gives a shift of (2,
            // 2). On a straight line the divisor is 2 and the shift is the plain normal times the
            // inset.
            const Vector2 point = points[i % count] + (before + after) / (1 + Dot(before, after)) * inset;
            return Vector3{point.x, _polyShape->Extrude(), point.y};
        };
        Mesh band;
        for (std::size_t i = 0; i < count; ++i) {
            PolyShape::AddFace(band, {at(i, 0), at(i + 1, 0), at(i + 1, _width)}, Vector3::up);
            PolyShape::AddFace(band, {at(i, 0), at(i + 1, _width), at(i, _width)}, Vector3::up);
        }
        PolyShape::GiveForm(_borderMesh->Owner(), band);
        if (_material) _borderMesh->material = _material->Get();
    }

private:
    float _width = 0;             ///< metres
    Ref<MaterialAsset> _material; ///< may be none
    Ref<ModelRenderer> _borderMesh;
    Ref<PolyShape> _polyShape;
};
DESCRIBE(PolyShapeBorder) { FIELDS(_width, _material, _borderMesh, _polyShape); }
