/*
 * Copies the template chosen for a layout below its own object and remembers that copy, so that
 * `ClearLayer` can destroy it.
 */
#include "expeditions/levels/generator/ExpeditionGenerateLayer.hpp"

DESCRIBE(ExpeditionGenerateLayer::LayerData) { FIELDS(LayerTemplateReference); }
DESCRIBE(ExpeditionGenerateLayer) { FIELDS(_layersData); }

void ExpeditionGenerateLayer::GenerateLayer(int level)
{
    // An index outside the list or an entry without a valid reference simply yields no layer.
    if (level < 0 || level >= int(_layersData.size()) || !_layersData[level].LayerTemplateReference.IsValid()) return;
    const SceneObject* const original = _layersData[level].LayerTemplateReference.LoadAsset<SceneObject>();
    if (!original) return;
    // Replaces the only reference to an earlier copy, so call `ClearLayer` before generating
    // again.
    _runtimeLayerInstance = &original->Copy(&Owner());
    _runtimeLayerInstance->name = original->name;
}

void ExpeditionGenerateLayer::ClearLayer()
{
    if (_runtimeLayerInstance) _runtimeLayerInstance->Destroy();
}
