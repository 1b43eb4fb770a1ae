#pragma once
#include "engine/render/Visual.hpp"

/// Shows all that is below it as a flat shape with a line around it, such as a skin that is not yet his.
class OutlinePreview final : public Component {
public:
    DESCRIBED(OutlinePreview);
    void SetOutline(bool enable);

protected:
    void OnWake() override;

private:
    struct PreviewSlot {
        Ref<Visual> obj;
        Material baseMaterial;
    };
    const Material& GetBaseMaterial(Visual& visual);

    bool _enableOnAwake = false;
    Color _fillColor, _outlineColor;

    std::vector<PreviewSlot> _previewSlots;
};
