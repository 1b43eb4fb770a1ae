#include "light.glsl"
#include "model.glsl"
VARYING vec3 place;
VARYING vec3 ambient;
VARYING vec3 sunlight;
VARYING vec4 haze; // colour; alpha: what is left of the ground's own
VARYING vec3 shadowPlace;

#ifdef VERTEX
void main()
{
    vec3 normal;
    PlaceVertex(place, normal);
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
uniform sampler2D cover;       // green, trodden, damp
uniform sampler2D groundShade; // how near the things above it are
uniform vec4 area;             // place of the lower left corner; 1 / size
out vec4 result;

void main()
{
    float large = texture(noise, place.xz * 0.085).r, fine = texture(noise, place.xz * 0.31 + 0.37).g;
    vec2 inArea = (place.xz - area.xy) * area.zw;
    vec3 lying = texture(cover, inArea).rgb;

    float ripples = 0.03 * sin((place.x * 0.6 + place.z * 1.9 + large * 6.0) * 2.4);
    vec3 color = mix(vec3(0.900, 0.715, 0.530), vec3(0.950, 0.805, 0.630), smoothstep(0.30, 0.68, large * 0.65 + fine * 0.35));
    color *= 1.0 + ripples;

    // The noise wobbles the borders, then sharp thresholds cut them.
    float wobble = large * 0.35 + fine * 0.25 - 0.30;
    float trodden = smoothstep(0.44, 0.56, lying.g + wobble);
    float green = lying.r + wobble * (1.0 - 0.3 * lying.r);
    color = mix(color, mix(vec3(0.87, 0.69, 0.56), vec3(0.92, 0.77, 0.65), fine), trodden);
    color = mix(color, vec3(0.72, 0.58, 0.36), smoothstep(0.30, 0.40, green) * 0.8 * (1.0 - trodden));
    vec3 grass = mix(vec3(0.60, 0.71, 0.38), vec3(0.40, 0.61, 0.36), smoothstep(0.60, 0.95, green + (fine - 0.5) * 0.3));
    color = mix(color, grass * (0.94 + 0.14 * fine), smoothstep(0.43, 0.50, green) * (1.0 - trodden * 0.85));
    color *= 1.0 - 0.35 * lying.b;

    float open = 1.0 - texture(groundShade, inArea).r * 0.85;
    vec3 light = ambient * open + sunlight * (0.55 + 0.45 * open) * SunAt(shadowPlace);
    result = Grade(color * color * light * haze.a + haze.rgb);
}
#endif
