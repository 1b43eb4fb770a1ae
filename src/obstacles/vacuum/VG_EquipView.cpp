/*
 * Hands out the sucking effect and makes the gun's material pulse red through a tween.
 */
#include "obstacles/vacuum/VG_EquipView.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "items/equipment/VisualEffect.hpp"

DESCRIBE(VG_EquipView) { FIELDS(_suckingFx); }

Ref<VisualEffect> VG_EquipView::SuckingFx() const { return _suckingFx; }

void VG_EquipView::StartRedFlash()
{
    constexpr float half = 0.3f; // seconds
    auto* const gun = Owner().GetComponentInChildren<ModelRenderer>();
    if (!gun) return;
    // Ends a flash that is still running, so that two tweens don't write `_Lerp` against each
    // other.
    StopRedFlash();
    gun->material.Set("_ColorLerp", Color{1, 0, 0, 1});
    const auto glow = [gun](float share) { gun->material.Set("_Lerp", share); };
    _flashTween = Tween::Value(*gun, 0.0f, 1.0f, half, glow).Ease(InSine).BackAndForth().OnEnd([glow] { glow(0); });
}
