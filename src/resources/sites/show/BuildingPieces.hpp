#pragma once
#include <vector>

class ModelRenderer;
class SceneObject;

/// The models of a building, in the order in which its template lists them. Leaves out children that are switched off.
/// The building itself may be off.
struct BuildingPieces {
    explicit BuildingPieces(const SceneObject& building);

    std::vector<ModelRenderer*> parts; ///< the building itself, from plinth to roof
    std::vector<ModelRenderer*> props; ///< what stands around it: the models below a `GroundPatch`

private:
    void Collect(const SceneObject& object, bool isInPatch);
};
