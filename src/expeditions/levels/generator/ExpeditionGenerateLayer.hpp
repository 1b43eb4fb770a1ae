#pragma once
#include "engine/object/Component.hpp"
#include "kernel/assets/ResourcesReference.hpp"

/// Adds one more template to each layout of a `LocationGenerator`, for objects that belong to no single piece of the
/// level. What is to be saved in it needs a `TemplateSaveKeysContainer` at its top.
class ExpeditionGenerateLayer final : public Component {
public:
    DESCRIBED(ExpeditionGenerateLayer);
    struct LayerData {
        ResourcesTemplateReference LayerTemplateReference; ///< without a path, the layout gets no template
        DESCRIBED(LayerData);
    };

    void GenerateLayer(int level);
    void ClearLayer();

private:
    std::vector<LayerData> _layersData; ///< one for each layout

    Ref<SceneObject> _runtimeLayerInstance;
};
