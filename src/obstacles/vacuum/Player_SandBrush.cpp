/*
 * Casts a ray down through the object in each frame and digs in the sand planes it hits, if the
 * validation lets them pass. Each dig also asks the plane for a read-back, whose result returns
 * through `OnRecalculated`. There a large enough loss of volume refills a frame counter, which
 * `OnFrame` counts down.
 */
#include "obstacles/vacuum/Player_SandBrush.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"

DESCRIBE(Player_SandBrush)
{
    FIELDS(brushSolid, brushSolidActivateTime, brushRadius, brushSmoothTime, thresholdActivateFillProcess,
           lockInteractable);
}

void Player_SandBrush::BrushSolid_DoWork()
{
    // An earlier growth must end first, or two tweens would write the same radius.
    _brushSolidTween.Kill();
    _brushSolidTween = Tween::Value(*this, 0.0f, brushSolid, brushSolidActivateTime,
                                    [this](float radius) { _brushSolidRuntime = radius; });
}

void Player_SandBrush::OnFrame()
{
    if (lockInteractable) {
        // Clearing the counter makes `isFillProcess` false at once, not some frames later.
        _fillProgressResetCounter = 0;
        return;
    }
    constexpr float reach = 1; // metres up and down
    std::array<RayHit, 16> hits;
    const int count = Physics::RaycastAll({Owner().GetPosition() + Vector3::up * reach, -Vector3::up}, hits, 2 * reach);
    for (const RayHit& hit : std::span(hits).first(count)) {
        auto* const plane = hit.collider ? hit.collider->GetComponent<SandPlane>() : nullptr;
        if (plane && (!sandPlaneValidation || sandPlaneValidation(*plane))) Paint(*plane, hit.point);
    }
    if (_fillProgressResetCounter > 0) --_fillProgressResetCounter;
}

void Player_SandBrush::Paint(SandPlane& plane, Vector3 point)
{
    constexpr float instant = 0.001f; // seconds
    plane.Dig({.drawPosition = plane.ToMap(point),
               .insideRadius = _brushSolidRuntime / SandPlane::MaxSize,
               .outsideRadius = brushRadius / SandPlane::MaxSize,
               .smoothTime = std::max(brushSmoothTime, instant)});
    plane.RecalculateCpuInfoOfHeightMap();
    auto& callbacks = plane.onRecalculateCallbacks;
    // The plane is painted frame after frame; without this check the brush would be listed again
    // each time.
    if (std::ranges::none_of(callbacks, [this](const auto& callback) { return callback.Get() == this; }))
        callbacks.push_back(this);
    onPaintPlane(plane);
}

void Player_SandBrush::OnRecalculated(SandPlane& plane, const SandPlane::RecalculateInfo& info)
{
    constexpr int framesOfPulling = 3;
    if (lockInteractable) return;
    // With a threshold of 100, a loss of 100 doesn't count, but 101 does.
    if (info.deltaVolume > float(thresholdActivateFillProcess)) _fillProgressResetCounter = framesOfPulling;
    onRecalculateSandPlane(plane, info);
}
