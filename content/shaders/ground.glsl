#include "light.glsl"
#include "model.glsl"
VARYING vec3 place;
VARYING vec3 ambient;
VARYING vec3 sunlight;
VARYING vec4 haze; // colour; alpha: what is left of the ground's own
VARYING vec3 shadowPlace;
#ifdef LOOSE
VARYING float thickness; // 0 to 1
VARYING float steepness;
uniform sampler2D cover; // height
#endif

#ifdef VERTEX
void main()
{
    vec3 normal;
    PlaceVertex(place, normal);
#ifdef LOOSE
    vec2 sample = 1.0 / vec2(textureSize(cover, 0)), here = vertexPlace.xz * (1.0 - sample) + 0.5 * sample;
    vec2 slope = vec2(textureLod(cover, here - vec2(sample.x, 0.0), 0.0).r - textureLod(cover, here + vec2(sample.x, 0.0), 0.0).r,
                      textureLod(cover, here - vec2(0.0, sample.y), 0.0).r - textureLod(cover, here + vec2(0.0, sample.y), 0.0).r);
    normal = normalize(vec3(slope.x, 0.53, slope.y));
    thickness = textureLod(cover, here, 0.0).r;
    steepness = 1.0 - smoothstep(0.55, 0.85, normal.y);
    place.y += thickness * 0.95 - 0.06; // thin sand disappears in the ground
#endif
    gl_Position = worldToClip * vec4(place, 1.0);
    Lighting light = LightAt(place, normal, 1.0);
    vec3 tint = vertexColor.rgb * vertexColor.rgb;
    ambient = light.ambient * tint;
    sunlight = light.sunlight * tint;
    haze = vec4(light.air * light.haze, 1.0 - light.haze);
    shadowPlace = light.shadowPlace;
}
#endif

#ifdef FRAGMENT
uniform sampler2D noise;
#ifdef LOOSE
uniform vec4 factor, added; // of its look
#else
uniform sampler2D cover;       // green, trodden, damp
uniform sampler2D groundShade; // how near the things above it are
uniform vec4 area;             // place of the lower left corner; 1 / size
#endif
out vec4 result;

vec3 SandAt(float large, float fine)
{
    float ripples = 0.03 * sin((place.x * 0.6 + place.z * 1.9 + large * 6.0) * 2.4);
    vec3 dark = vec3(0.900, 0.715, 0.530), light = vec3(0.950, 0.805, 0.630);
    return mix(dark, light, smoothstep(0.30, 0.68, large * 0.65 + fine * 0.35)) * (1.0 + ripples);
}

#ifdef LOOSE
void main()
{
    if (thickness < 0.06) discard;
    float large = texture(noise, place.xz * 0.085).r, fine = texture(noise, place.xz * 0.31 + 0.37).g;
    vec3 layers = mix(vec3(0.78, 0.57, 0.38), vec3(0.90, 0.70, 0.48), step(0.5, fract(place.y * 3.2 + 0.12 * large)));
    vec3 color = mix(SandAt(large, fine) * 1.03, layers, steepness);
    color = color * factor.rgb + added.rgb;
    result = Grade(color * color * (ambient + sunlight * SunAt(shadowPlace)) * haze.a + haze.rgb);
}
#else
void main()
{
    float large = texture(noise, place.xz * 0.085).r, fine = texture(noise, place.xz * 0.31 + 0.37).g;
    vec2 inArea = (place.xz - area.xy) * area.zw;
    vec3 lying = texture(cover, inArea).rgb;

    // The noise wobbles the borders, then sharp thresholds cut them.
    float wobble = large * 0.35 + fine * 0.25 - 0.30;
    float trodden = smoothstep(0.44, 0.56, lying.g + wobble);
    float green = lying.r + wobble * (1.0 - 0.3 * lying.r);
    vec3 color = mix(SandAt(large, fine), mix(vec3(0.87, 0.69, 0.56), vec3(0.92, 0.77, 0.65), fine), trodden);
    color = mix(color, vec3(0.72, 0.58, 0.36), smoothstep(0.30, 0.40, green) * 0.8 * (1.0 - trodden));
    vec3 grass = mix(vec3(0.60, 0.71, 0.38), vec3(0.40, 0.61, 0.36), smoothstep(0.60, 0.95, green + (fine - 0.5) * 0.3));
    color = mix(color, grass * (0.94 + 0.14 * fine), smoothstep(0.43, 0.50, green) * (1.0 - trodden * 0.85));
    color *= 1.0 - 0.35 * lying.b;

    float open = 1.0 - texture(groundShade, inArea).r * 0.85;
    vec3 light = ambient * open + sunlight * (0.55 + 0.45 * open) * SunAt(shadowPlace);
    result = Grade(color * color * light * haze.a + haze.rgb);
}
#endif
#endif
