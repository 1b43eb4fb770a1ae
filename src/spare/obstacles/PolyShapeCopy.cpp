#include "engine/render/MaterialAsset.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "world/zones/PolyShape.hpp"

/// Gives another object the outline of a shape, at another height: an unseen wall around a zone.
class PolyShapeCopy final : public Component {
public:
    DESCRIBED(PolyShapeCopy);
    static constexpr int order = 1;

protected:
    void OnWake() override
    {
        PolyShape::GiveForm(_borderMesh->Owner(), _polyShape->MakeMesh(_extrusion, _flipNormals));
        if (_material) _borderMesh->material = _material->Get();
        _borderMesh->SetEnabled(!_disableRenderer);
    }

private:
    float _extrusion = 0;         ///< metres
    Ref<MaterialAsset> _material; ///< may be none
    bool _flipNormals = false, _disableRenderer = false;
    Ref<ModelRenderer> _borderMesh;
    Ref<PolyShape> _polyShape;
};
DESCRIBE(PolyShapeCopy) { FIELDS(_extrusion, _material, _flipNormals, _disableRenderer, _borderMesh, _polyShape); }
