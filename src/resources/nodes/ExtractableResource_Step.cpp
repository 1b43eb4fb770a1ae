/*
 * Lends the models of a step another material and gives them their own back, which works because
 * the first `SetMaterial` remembers the originals.
 */
#include "resources/nodes/ExtractableResource_Step.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "items/elements/CommonItem.hpp"

DESCRIBE(ExtractableResource_Step)
{
    FIELDS(_overriddenDrop, _destructionFxName, _reqLevel);
    OPERATIONS(SetMaterialDefault);
}

void ExtractableResource_Step::SetMaterial(const Material& material)
{
    // Filled only once: a second call without `SetMaterialDefault` in between would otherwise
    // store the lent material as the original.
    if (_cacheMaterials.empty())
        for (ModelRenderer* renderer : Owner().GetComponentsInChildren<ModelRenderer>(SceneObject::Search::All))
            _cacheMaterials.emplace_back(renderer, renderer->material);
    for (const auto& [renderer, own] : _cacheMaterials)
        if (renderer) renderer->material = material;
}

void ExtractableResource_Step::SetMaterialDefault()
{
    for (const auto& [renderer, own] : _cacheMaterials)
        if (renderer) renderer->material = own;
}
