#pragma once
#include "engine/object/Component.hpp"
#include "kernel/assets/ResourcesReference.hpp"

/// Lays one more template over a whole layout, for what belongs to no piece.
class ExpeditionGenerateLayer final : public Component {
public:
    DESCRIBED(ExpeditionGenerateLayer);
    struct LayerData {
        ResourcesTemplateReference LayerTemplateReference; ///< no path = none
        DESCRIBED(LayerData);
    };

    void GenerateLayer(int level);
    void ClearLayer();

private:
    std::vector<LayerData> _layersData; ///< by layout

    Ref<SceneObject> _runtimeLayerInstance;
};
