// What holds for the whole picture; FrameValues in Renderer.cpp.
layout(std140) uniform Frame {
    mat4 worldToClip;
    mat4 worldToShadow; // to places in the shadow map, 0 to 1
    vec3 eye;     float time;
    vec3 toSun;   float glow;
    vec3 sun;     float clouds;
    vec3 sky;     float exposure;
    vec3 bounce;  float saturation;
    vec3 horizon; float hazeStart;
    vec3 zenith;  float hazeDensity;
    vec2 pixel;   float vignette; float shadowTexel;
};
