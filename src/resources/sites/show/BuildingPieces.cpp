/*
 * Walks the object tree of a building depth first, each parent before its children, and sorts the
 * models into parts and props.
 */
#include "resources/sites/show/BuildingPieces.hpp"
#include "engine/object/SceneObject.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/ground/GroundPatch.hpp"

BuildingPieces::BuildingPieces(const SceneObject& building) { Collect(building, false); }

void BuildingPieces::Collect(const SceneObject& object, bool isInPatch)
{
    // Stays true for everything further down; a model on the patch object itself is a prop too.
    isInPatch = isInPatch || object.GetComponent<GroundPatch>();
    if (auto* const model = object.GetComponent<ModelRenderer>()) (isInPatch ? props : parts).push_back(model);
    for (const auto& child : object.GetChildren())
        if (child->IsActive()) Collect(*child, isInPatch);
}
