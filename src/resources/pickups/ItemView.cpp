/*
 * Flies a model along a curve and, independently, lets a graphic bob and turn. `_move` holds the
 * flight, so that a new flight or `Destroy` can end the one under way.
 */
#include "resources/pickups/ItemView.hpp"
#include "kernel/pools/PoolService.hpp"
#include "kernel/space/MathFunctions.hpp"

DESCRIBE(ItemView) { OPERATIONS(Rotating); }

void ItemView::MoveToCurved(Vector3 position, const Quaternion&, bool, float time, float height,
                            std::function<void()> onComplete)
{
    Owner().SetActive(true);
    _move.Kill();
    const Vector3 start = Owner().GetPosition();
    // The control point lies above the midpoint: from x = 0 to x = 4 with height 2, it is at x =
    // 2, 2 above the line.
    const Vector3 control = Lerp(start, position, 0.5f) + Vector3::up * height;
    _move = Tween::Value(*this, 0, 1, time, [this, start, control, position](float share) {
        Owner().SetPosition(MathFunctions::GetQuadraticCoordinates(start, control, position, share));
    });
    if (onComplete) _move.OnComplete(std::move(onComplete));
}

void ItemView::Destroy()
{
    // Ended first, or the old flight could go on moving an object that is back in the pool.
    _move.Kill();
    PoolService::Destroy(&Owner());
}

void ItemView::Rotating(SceneObject* graphic)
{
    constexpr float bobHeight = 0.5f, bobSeconds = 1.6f, turnSeconds = 4;
    Tween::LocalPosition(*graphic, Vector3::up * bobHeight, bobSeconds).Relative().Ease(Linear).BackAndForth();
    Tween::Turn(*graphic, {0, 360, 0}, turnSeconds).Ease(Linear).Repeat();
}
