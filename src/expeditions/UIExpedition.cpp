/*
 * Fades the canvas in unscaled time, first ending whatever tweens still run on it.
 */
#include "expeditions/UIExpedition.hpp"
#include "engine/canvas/Group.hpp"

DESCRIBE(UIExpedition) {}

void UIExpedition::FadeTo(float alpha, float seconds)
{
    FindParts();
    Tween::KillAllOf(*canvas);
    Tween::Alpha(*canvas, alpha, seconds).Unscaled();
}
