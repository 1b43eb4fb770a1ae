#pragma once
#include "engine/render/Visual.hpp"

/// Shows its object and all child objects as flat shapes with an outline: for skins that the player does not own yet.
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
