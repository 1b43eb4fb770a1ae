#include "engine/object/SceneObject.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "resources/sites/PlaceableItem.hpp"
#include "resources/sites/show/BuildingPieces.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

/// Shows at a site what will stand there, pale and transparent: the graphic of the placeable item above it, or, at its
/// own place, the first level of an upgradable one.
class BuildingPreview final : public Component {
public:
    DESCRIBED(BuildingPreview);

protected:
    void OnWake() override
    {
        if (const auto* placeable = Owner().GetComponentInParent<PlaceableItem>())
            Show(placeable->GraphicRoot(), placeable->GraphicRoot());
        else if (const auto* upgradable = Owner().GetComponentInParent<UpgradableItem>())
            Show(upgradable->FirstLevelTemplate(), &Owner());
    }

private:
    void Show(const Ref<SceneObject>& building, const Ref<SceneObject>& place) const
    {
        if (!building) return;
        const BuildingPieces pieces(*building);
        const Quaternion turn = place->GetRotation() * building->GetRotation().Inverse();
        for (const ModelRenderer* part : pieces.parts) {
            SceneObject& ghost = _ghost->Copy(&Owner());
            ghost.SetPosition(place->ToWorld(building->ToLocal(part->Owner().GetPosition())));
            ghost.SetRotation(turn * part->Owner().GetRotation());
            ghost.SetLocalScale(part->Owner().GetScale());
            Paint(ghost.Require<ModelRenderer>(), part->GetModel().Get());
        }
    }

    void Paint(ModelRenderer& renderer, Model* model) const
    {
        renderer.SetModel(model);
        renderer.material.Set("_ColorLerp", _tint);
        renderer.material.Set("_Lerp", _tintShare);
        renderer.material.Set("_Alpha", _opacity);
    }

    Ref<SceneObject> _ghost; ///< with a `ModelRenderer`; copied for each part
    Color _tint;
    float _tintShare = 0.7f, _opacity = 0.6f; ///< 0 to 1
};
DESCRIBE(BuildingPreview) { FIELDS(_ghost, _tint, _tintShare, _opacity); }
