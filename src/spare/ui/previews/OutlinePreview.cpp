/*
 * Swaps the materials of the object's visuals for one flat fill, and switches an outline effect
 * with it. The own material of each visual is stored at first sight and put back when the outline
 * goes off.
 */
#include "spare/ui/previews/OutlinePreview.hpp"
#include "engine/render/OutlineEffect.hpp"
#include "kernel/objects/ComponentExtension.hpp"

DESCRIBE(OutlinePreview)
{
    FIELDS(_enableOnAwake, _fillColor, _outlineColor);
    OPERATIONS(SetOutline);
}

void OutlinePreview::OnWake()
{
    if (_enableOnAwake) SetOutline(true);
}

void OutlinePreview::SetOutline(bool enable)
{
    Material filled;
    filled.Set("_ColorLerp", _fillColor);
    filled.Set("_Lerp", 1);
    for (Visual* visual : Owner().GetComponentsInChildren<Visual>(SceneObject::Search::All)) {
        // Must come before the assignment, or the fill would be stored as the visual's own
        // material.
        const Material& own = GetBaseMaterial(*visual);
        visual->material = enable ? filled : own;
    }
    auto& line = ComponentExtension::EnsureComponent<OutlineEffect>(Owner());
    line.color = _outlineColor;
    line.SetEnabled(enable);
}

/// As it was when they first met.
const Material& OutlinePreview::GetBaseMaterial(Visual& visual)
{
    for (const PreviewSlot& slot : _previewSlots)
        if (slot.obj == &visual) return slot.baseMaterial;
    return _previewSlots.emplace_back(PreviewSlot{&visual, visual.material}).baseMaterial;
}
