#pragma once
#include "engine/math/Matrix4.hpp"
#include "engine/math/Vector2.hpp"

class Light;

/// What all shaders know about the picture that is being drawn. "frame.glsl" reads the values in this order.
struct FrameValues {
    Matrix4 worldToClip;
    Matrix4 worldToShadow; ///< turns places in the world into places in the shadow map, 0 to 1
    Vector3 eye;
    float time = 0; ///< seconds, for the wind
    Vector3 toSun;
    float glow = 1;
    Vector3 sun;
    float clouds = 1;
    Vector3 sky;
    float exposure = 1;
    Vector3 bounce;
    float saturation = 1;
    Vector3 horizon;
    float hazeStart = 0;
    Vector3 zenith;
    float hazeDensity = 0;
    Vector2 pixel;         ///< size of one pixel, as a share of the picture
    float vignette = 0;    ///< by how much the corners of the picture are darker
    float shadowTexel = 0; ///< size of one pixel of the shadow map, as a share of the map

    void SetLight(const Light& light);
};
