/*
 * On waking, places a copy of the ghost object at each part of a building, with the model of that
 * part and a tinted, see-through material. Props get no ghost. An authored building comes before
 * the graphic of the item above, and with neither nothing is shown.
 */
#include "engine/object/SceneObject.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "resources/sites/show/BuildingPieces.hpp"

/// Shows at a site what will stand there, pale and transparent.
class BuildingPreview final : public Component {
public:
    DESCRIBED(BuildingPreview);

protected:
    void OnWake() override
    {
        const auto* const item = Owner().GetComponentInParent<PlaceableItem>();
        if (!_building && item) _building = item->GraphicRoot();
        if (!_building) return;
        // Parts that are switched on after this moment get no ghost.
        const BuildingPieces pieces(*_building);
        for (const ModelRenderer* part : pieces.parts) Show(*part);
    }

private:
    void Show(const ModelRenderer& part) const
    {
        SceneObject& ghost = _ghost->Copy(&Owner());
        // The ghost hangs below the preview, not below the parent of the part, so it cannot simply
        // take over the local position.
        ghost.SetPosition(part.Owner().GetPosition());
        ghost.SetRotation(part.Owner().GetRotation());
        ghost.SetLocalScale(part.Owner().GetScale());
        auto& renderer = *ghost.GetComponent<ModelRenderer>();
        renderer.SetModel(part.GetModel());
        renderer.material.Set("_ColorLerp", _tint);
        renderer.material.Set("_Lerp", _tintShare);
        renderer.material.Set("_Alpha", _opacity);
    }

    Ref<SceneObject> _building; ///< none = the graphic of the placeable item above
    Ref<SceneObject> _ghost;    ///< with a `ModelRenderer`; copied for each part
    Color _tint;
    float _tintShare = 0.7f, _opacity = 0.6f; ///< 0 to 1
};
DESCRIBE(BuildingPreview) { FIELDS(_building, _ghost, _tint, _tintShare, _opacity); }
