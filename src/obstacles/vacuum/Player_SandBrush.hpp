#pragma once
#include "engine/time/Tween.hpp"
#include "obstacles/sand/SandPlane.hpp"

/// Digs in every plane of sand below its object, and learns from their read-backs whether sand is being pulled.
class Player_SandBrush final : public Component, public SandPlane::IRecalculateCallback {
public:
    DESCRIBED(Player_SandBrush);

    // Authored
    float brushSolid = 0.007f;              ///< metres within which all sand goes
    float brushSolidActivateTime = 0.1f;    ///< seconds in which that core grows
    float brushRadius = 0.015f;             ///< metres, with the soft edge
    float brushSmoothTime = 0.1f;           ///< seconds; 0 = the sand is gone at once
    int thresholdActivateFillProcess = 100; ///< more volume than this in one read-back is pulling
    bool lockInteractable = false;          ///< it digs nothing and reports nothing

    std::function<bool(SandPlane&)> sandPlaneValidation; ///< which planes it may dig; none = all
    Event<SandPlane&> onPaintPlane;                      ///< in each frame in which it is aimed at one
    Event<SandPlane&, const SandPlane::RecalculateInfo&> onRecalculateSandPlane;

    void BrushSolid_DoWork(); ///< lets the core grow
    void BrushSolid_DoZero() { _brushSolidRuntime = 0; }

    /// Whether sand is being pulled: true for three frames after a read-back has said so.
    bool isFillProcess() const { return _fillProgressResetCounter > 0; }

protected:
    void OnWake() override { _brushSolidRuntime = brushSolid; }
    void OnFrame() override;

private:
    void Paint(SandPlane& plane, Vector3 point);
    void OnRecalculated(SandPlane& plane, const SandPlane::RecalculateInfo& info) override;

    int _fillProgressResetCounter = 0; ///< frames
    float _brushSolidRuntime = 0;      ///< metres
    Tween _brushSolidTween;
};
