/*
 * Copies a light's settings into the values of a frame; only the direction to the sun is changed,
 * to length 1.
 */
#include "engine/render/painters/FrameValues.hpp"
#include "engine/render/Light.hpp"

void FrameValues::SetLight(const Light& light)
{
    toSun = light.toSun.Normalized();
    sun = light.sun;
    sky = light.sky;
    bounce = light.bounce;
    horizon = light.horizon;
    zenith = light.zenith;
    clouds = light.clouds;
    glow = light.glow;
    exposure = light.exposure;
    saturation = light.saturation;
}
