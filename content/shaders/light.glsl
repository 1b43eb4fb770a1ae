#include "frame.glsl"
// Colours are squared when they are lit and rooted at the end: a cheap stand-in for linear light.

vec3 SkyAt(vec3 direction)
{
    float height = max(direction.y, 0.0);
    vec3 color = mix(horizon, vec3(1.25, 1.45, 1.30) * clouds, smoothstep(-0.01, 0.09, height));
    color = mix(color, zenith, smoothstep(0.03, 0.30, height));
    float nearSun = max(dot(normalize(vec3(direction.x, height, direction.z)), toSun), 0.0);
    nearSun *= nearSun;
    nearSun *= nearSun;
    return color + sun * (0.16 * nearSun * nearSun + 0.06 * nearSun);
}

#ifdef VERTEX
// Everything but the shadow and the grading is computed for each vertex.
struct Lighting {
    vec3 ambient, sunlight;
    vec3 toEye;
    vec3 air;   // the colour in which far things dissolve
    float haze; // how far
    vec3 shadowPlace;
};

Lighting LightAt(vec3 place, vec3 normal, float shade)
{
    Lighting light;
    light.toEye = eye - place;
    float range = length(light.toEye);
    light.toEye /= range;
    light.ambient = mix(bounce, sky, normal.y * 0.5 + 0.5) * shade * mix(0.75, 1.0, shade);
    light.sunlight = sun * clamp((dot(normal, toSun) + 0.18) / 1.18, 0.0, 1.0) * mix(0.55, 1.0, shade);
    light.air = SkyAt(-light.toEye);
    float lowGround = 1.0 + 0.4 * exp(-max(place.y + 3.0, 0.0) * 0.5);
    light.haze = 1.0 - exp(-max(range - hazeStart, 0.0) * hazeDensity * lowGround);
    light.shadowPlace = (worldToShadow * vec4(place + normal * 0.05 + toSun * 0.1, 1.0)).xyz;
    return light;
}
#endif

#ifdef FRAGMENT
uniform sampler2DShadow shadowMap;

// 1 in the sun, 0 in the shadow.
float SunAt(vec3 place)
{
#if SHADOWS == 0
    return 1.0;
#else
    vec2 fromMiddle = abs(place.xy - 0.5);
    float inside = clamp((0.5 - max(fromMiddle.x, fromMiddle.y)) * 25.0, 0.0, 1.0);
#if SHADOWS == 1
    float light = texture(shadowMap, place);
#else
    // Four filtered taps in a turned square
    vec2 a = vec2(1.2, 0.4) * shadowTexel, b = vec2(-0.4, 1.2) * shadowTexel;
    float light = texture(shadowMap, vec3(place.xy + a, place.z)) + texture(shadowMap, vec3(place.xy - a, place.z)) +
                  texture(shadowMap, vec3(place.xy + b, place.z)) + texture(shadowMap, vec3(place.xy - b, place.z));
    light *= 0.25;
#endif
    return mix(1.0, light, inside);
#endif
}

vec4 Grade(vec3 color)
{
    vec2 fromMiddle = gl_FragCoord.xy * pixel - 0.5;
    color *= exposure * (1.0 - vignette * dot(fromMiddle, fromMiddle));
    color = color * (color * 2.51 + 0.03) / (color * (color * 2.43 + 0.59) + 0.14);
    color = sqrt(clamp(color, 0.0, 1.0));
    float bright = dot(color, vec3(0.30, 0.59, 0.11));
    return vec4(mix(vec3(bright), color, saturation) + mix(vec3(0.012, 0.0, 0.035), vec3(0.012, 0.004, -0.02), bright),
                1.0);
}
#endif
