#include "terrain.glsl"
// Sand that lies on the ground and can be dug away.
VARYING float thickness; // 0 to 1
VARYING float steepness;

#ifdef VERTEX
uniform highp sampler2D cover; // height

// Smoothed over its neighbours, so that no square shows.
float HeightAt(vec2 here, vec2 cell)
{
    vec2 a = cell * 0.4, b = vec2(a.x, -a.y);
    return 0.25 * (textureLod(cover, here + a, 0.0).r + textureLod(cover, here - a, 0.0).r +
                   textureLod(cover, here + b, 0.0).r + textureLod(cover, here - b, 0.0).r);
}

void main()
{
    vec3 normal;
    PlaceVertex(place, normal);
    vec2 cell = 1.0 / vec2(textureSize(cover, 0)), here = vertexPlace.xz;
    vec2 east = vec2(cell.x * 0.5, 0.0), north = vec2(0.0, cell.y * 0.5);
    vec3 across = vec3(row0.x, row1.x, row2.x), up = vec3(row0.y, row1.y, row2.y), along = vec3(row0.z, row1.z, row2.z);
    normal = normalize(cross(along * cell.y + up * (HeightAt(here + north, cell) - HeightAt(here - north, cell)),
                             across * cell.x + up * (HeightAt(here + east, cell) - HeightAt(here - east, cell))));
    thickness = HeightAt(here, cell);
    steepness = 1.0 - smoothstep(0.55, 0.85, normal.y);
    place += up * (thickness - 0.06); // thin sand disappears in the ground
    LightCorner(normal);
}
#endif

#ifdef FRAGMENT
#ifdef ONLY_DEPTH
void main() {}
#else
uniform vec4 factor, added; // of its look

const vec3 darkBack = vec3(0.87, 0.63, 0.40), paleBack = vec3(0.97, 0.77, 0.52), rippleShade = vec3(0.075, 0.09, 0.08);
const vec3 darkLayer = vec3(0.73, 0.48, 0.30), paleLayer = vec3(0.87, 0.63, 0.40);
const vec3 footTint = vec3(0.72, 0.66, 0.68), shadowTint = vec3(1.0, 0.85, 1.1);

// Richer than the ground, with deep ripples on its back, layers in its flanks and a dark foot.
void main()
{
    if (thickness < 0.06) discard;
    float large = texture(noise, place.xz * 0.085).r, fine = texture(noise, place.xz * 0.31 + 0.37).g;
    float phase = place.x * 1.9 + place.z * 1.2 + large * 2.6 + fine * 0.5 + place.y * 1.5;
    float ripple = smoothstep(0.2, 0.5, abs(fract(phase) - 0.5)) * max(1.0 - 3.0 * fwidth(phase), 0.0);
    vec3 back = mix(darkBack, paleBack, smoothstep(0.55, 0.98, thickness));
    back -= rippleShade * ripple;
    float layer = smoothstep(0.2, 0.3, abs(fract(place.y * 3.2 + 0.5 * large) - 0.5));
    vec3 color = mix(back, mix(darkLayer, paleLayer, layer), steepness);
    color *= mix(footTint, vec3(1.0), smoothstep(0.06, 0.3, thickness));
    color = color * factor.rgb + added.rgb;
    float sunny = SunAt(shadowPlace);
    vec3 light = ambient * mix(shadowTint, vec3(1.0), sunny) + sunlight * sunny;
    result = Grade(color * color * light * haze.a + haze.rgb);
}
#endif
#endif
