#include "resources/pickups/PickUpIgnoreAnimation.hpp"
#include "engine/render/OutlineEffect.hpp"

void PickUpIgnoreAnimation::Play(SceneObject& pickUp, OutlineEffect* outline)
{
    constexpr float seconds = 0.5f, height = 1;
    constexpr Color red{1, 0, 0, 1};
    if (_hop.IsRunning()) return;
    _hop = Tween::Jump(pickUp, pickUp.GetPosition(), height, seconds).Ease(InOutSine);
    if (!outline) return;

    // The flash belongs to the outline, so it reaches the own colour even when the hop is cut short.
    _flash.Complete();
    _flash = Tween::Value(*outline, red, outline->color, seconds, [outline](const Color& color) {
                 outline->color = color;
             }).Ease(Linear);
}
