#pragma once
#include "engine/time/Tween.hpp"
#include "obstacles/sand/SandPlane.hpp"

/// Digs in every patch of sand on which this object stands. The read-backs of these patches (see `SandPlane`) tell
/// whether any sand is being sucked in.
class Player_SandBrush final : public Component, public SandPlane::IRecalculateCallback {
public:
    DESCRIBED(Player_SandBrush);

    // Authored
    float brushSolid = 0.007f;           ///< metres; all sand within this radius is removed
    float brushSolidActivateTime = 0.1f; ///< seconds from `BrushSolid_DoWork` to the full `brushSolid`
    float brushRadius = 0.015f;          ///< metres; radius of the whole brush with its soft edge
    float brushSmoothTime = 0.1f;        ///< seconds that the soft edge needs to remove sand; 0 = at once
    /// The gun counts as sucking in sand when a read-back finds that more than this volume of sand has gone.
    int thresholdActivateFillProcess = 100;
    bool lockInteractable = false; ///< stops the brush from digging and from raising events

    std::function<bool(SandPlane&)> sandPlaneValidation; ///< decides which patches the brush can dig; none = all
    Event<SandPlane&> onPaintPlane;                      ///< raised in each frame in which the brush aims at a patch
    Event<SandPlane&, const SandPlane::RecalculateInfo&> onRecalculateSandPlane;

    void BrushSolid_DoWork(); ///< lets the inner radius grow to `brushSolid`
    void BrushSolid_DoZero() { _brushSolidRuntime = 0; }

    /// Whether a read-back of the last three frames has found that sand is being sucked in.
    bool isFillProcess() const { return _fillProgressResetCounter > 0; }

protected:
    void OnWake() override { _brushSolidRuntime = brushSolid; }
    void OnFrame() override;

private:
    void Paint(SandPlane& plane, Vector3 point);
    void OnRecalculated(SandPlane& plane, const SandPlane::RecalculateInfo& info) override;

    int _fillProgressResetCounter = 0; ///< for how many more frames `isFillProcess` is true
    float _brushSolidRuntime = 0;      ///< metres; the present inner radius, which grows to `brushSolid`
    Tween _brushSolidTween;
};
