/*
 * Starts or stops both gears through `Turn`, which first ends the old tween so that repeated calls
 * don't stack.
 */
#include "crafting/signs/GearAnimation.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(GearAnimation)
{
    FIELDS(_disableOnStop, _speed, _loops, _gear1, _gear2);
    OPERATIONS(SetEnableAnimation);
}

void GearAnimation::SetEnableAnimation(bool enable)
{
    Turn(_gear1, enable, 360);
    Turn(_gear2, enable, -360);
}

void GearAnimation::Turn(const Ref<Image>& gear, bool enable, float degrees) const
{
    if (!gear) return;
    SceneObject& object = gear->Owner();
    Tween::KillAllOf(object);
    if (enable || _disableOnStop) object.SetActive(enable);
    // At 50 degrees a second, a turn of 360 takes 7.2 seconds.
    if (enable) Tween::Turn(object, {0, 0, degrees}, std::abs(degrees) / _speed).Ease(Linear).Onwards(_loops);
}
