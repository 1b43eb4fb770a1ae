#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class VisualEffect;

/// Shows on the model of a vacuum gun that it is sucking in sand, or is overheated.
class VG_EquipView final : public Component {
public:
    DESCRIBED(VG_EquipView);
    Ref<VisualEffect> SuckingFx() const; ///< may be none
    void StartRedFlash();
    void StopRedFlash() { _flashTween.Kill(); }

protected:
    void OnDisabled() override { StopRedFlash(); }

private:
    Ref<VisualEffect> _suckingFx;
    Tween _flashTween;
};
