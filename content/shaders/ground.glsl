#include "terrain.glsl"
VARYING float relief; // metres above or below the flat ground

#ifdef VERTEX
void main()
{
    vec3 normal;
    PlaceVertex(place, normal);
    relief = abs(vertexPlace.y);
    LightCorner(normal);
}
#endif

#ifdef FRAGMENT
uniform sampler2D cover;       // green, trodden, damp, paved
uniform sampler2D groundShade; // how near the things above it are
uniform vec4 watering;         // centre, radius of the damp, radius of the green
uniform vec4 area;             // place of the lower left corner; 1 / size

const vec3 darkCrust = vec3(0.84, 0.63, 0.465), paleCrust = vec3(0.885, 0.685, 0.505);
const vec3 blownSand = vec3(0.94, 0.755, 0.565), rippleShade = vec3(0.07, 0.09, 0.085);
const vec3 darkTrodden = vec3(0.59, 0.435, 0.345), paleTrodden = vec3(0.69, 0.52, 0.40);
const vec3 darkSoil = vec3(0.44, 0.325, 0.27), paleSoil = vec3(0.55, 0.405, 0.315), soilInGreen = vec3(0.09, 0.09, 0.05);
const vec3 deadGrass = vec3(0.72, 0.58, 0.36), youngGrass = vec3(0.60, 0.71, 0.38), thickGrass = vec3(0.40, 0.61, 0.36);

const vec3 darkSlab = vec3(0.41, 0.545, 0.56), paleSlab = vec3(0.46, 0.59, 0.59);
const vec3 greySlab = vec3(0.53, 0.57, 0.585), blueSlab = vec3(0.41, 0.465, 0.515);
const vec3 darkWashedSlab = vec3(0.70, 0.645, 0.59), paleWashedSlab = vec3(0.83, 0.755, 0.665);
const vec3 slabDust = vec3(0.66, 0.63, 0.55), slabJoint = vec3(0.375, 0.435, 0.46);

const vec3 clearing = vec3(0.585, 0.695, 0.37), meadow = vec3(0.485, 0.65, 0.35), hollow = vec3(0.385, 0.585, 0.355);
const vec3 darkPath = vec3(0.80, 0.635, 0.50), palePath = vec3(0.885, 0.725, 0.585), drySeam = vec3(0.68, 0.60, 0.36);
const vec3 dampTint = vec3(0.72, 0.67, 0.66);

// Shadows are violet on every ground: on yellow sand they would be grey, and on slate a glaring blue.
const vec3 shadowOnSlate = vec3(1.65, 1.25, 1.2), shadowOnSand = vec3(0.8, 0.78, 1.22);

// Tongues of pale, rippled sand on a darker crust.
vec3 SandAt(float large, float fine)
{
    float broad = sin(place.x * 0.31 + place.z * 0.47) + sin(place.z * 0.59 - place.x * 0.23 + 1.7);
    float blown = large * 0.62 + fine * 0.1 + broad * 0.1 - 0.33;
    vec3 crust = mix(darkCrust, paleCrust, clamp(fine + blown * 2.0 + 0.2, 0.0, 1.0));
    float phase = place.x * 0.75 + place.z * 1.9 + large * 1.6 + broad * 0.9;
    float ripple = smoothstep(0.25, 0.5, abs(fract(phase) - 0.5)) * max(1.0 - 3.0 * fwidth(phase), 0.0);
    vec3 loose = blownSand - rippleShade * ripple * smoothstep(0.02, 0.14, blown) * (0.4 + fine);
    return mix(crust, loose, smoothstep(-0.012, 0.012, blown));
}

float Chance(vec2 cell)
{
    vec3 mixed = fract(cell.xyx * vec3(0.1031, 0.1130, 0.0973));
    mixed += dot(mixed, mixed.yzx + 33.33);
    return fract((mixed.x + mixed.y) * mixed.z);
}

// Rows of slabs over what lies below. The less paved a place is, the more of them are missing; sand blows over the rest.
// Where it is green, they are washed pale, and what lies below takes the joints and more of the slabs.
vec3 Pave(vec3 below, float drift, float fine, float green)
{
    vec2 slab = vec2(0.86, 0.62); // metres
    float shift = Chance(vec2(floor(place.z / slab.y), 7.0));
    vec2 grid = place.xz / slab + vec2(shift, 0.0), cell = floor(grid);
    vec2 fromMiddle = (grid - cell - 0.5) * slab;
    float paved = textureLod(cover, (place.xz - fromMiddle - area.xy) * area.zw, 0.0).a;
    float luck = Chance(cell), kind = Chance(cell + 41.0);
    float shows = step(0.3 + 0.45 * luck * luck + 0.36 * green * luck, paved) * smoothstep(-0.015, 0.015, paved * 0.3 - 0.06 - drift);
    if (shows <= 0.0) return below; // two thirds of the ground, on which a slow card need not spend its time

    if (Chance(cell + 17.0) > 0.74) { // two small ones in its place
        slab.x *= 0.5;
        kind = fract(kind + 0.37 * step(0.0, fromMiddle.x));
        fromMiddle.x -= sign(fromMiddle.x) * slab.x * 0.5;
    }
    fromMiddle += (kind - 0.5) * 0.12 * vec2(fromMiddle.y, -fromMiddle.x); // none lies straight
    vec2 corner = max(abs(fromMiddle) - slab * 0.5 + 0.15, 0.0);
    float inside = 0.115 - 0.035 * green - length(corner) + (fine - 0.5) * 0.05; // metres from its edge
    float crack = abs(fromMiddle.y + (luck * 4.0 - 3.7) * fromMiddle.x + (fine - 0.5) * 0.16) - 0.012;
    if (luck > 0.85) inside = min(inside, crack);
    vec3 stone = mix(darkSlab, paleSlab, kind);
    stone = kind > 0.95 ? greySlab : kind < 0.08 ? blueSlab : stone;
    stone = mix(stone, slabDust, 0.55 * smoothstep(-0.06, 0.2, drift)); // dusty where sand is near
    stone = mix(stone, mix(darkWashedSlab, paleWashedSlab, kind), green);
    float bevel = dot(sign(fromMiddle) * corner, toSun.xz) * (1.0 - smoothstep(0.02, 0.06, inside));
    vec3 joint = mix(below * 0.8, slabJoint, max(smoothstep(-0.06, -0.02, inside), smoothstep(0.45, 0.65, paved)));
    joint = mix(joint, below * mix(1.0, 0.8, smoothstep(-0.05, -0.01, inside)), green);
    return mix(below, mix(joint, stone * (0.95 + 0.1 * fine + 2.0 * bevel), smoothstep(-0.01, 0.01, inside)), shows);
}

// Three tones with sharp borders: deep hollows, the common green and sunny clearings.
vec3 MeadowAt(float wobble, float fine)
{
    float lush = wobble * 1.5 + 0.075 * (sin(place.x * 0.43 - place.z * 0.29) + sin(place.z * 0.53 + place.x * 0.19 + 0.8));
    vec3 grass = mix(clearing, meadow, smoothstep(-0.11, -0.085, lush));
    return mix(grass, hollow, smoothstep(0.06, 0.09, lush)) * (0.94 + 0.12 * fine);
}

// A circle of grass in a ring of dark sand. Trodden paths turn pale in it, and a seam of dry soil runs along them and
// along the border of the ground.
vec3 Water(vec3 sand, float away, float watered, float trodden, float wobble, float fine)
{
    vec3 damp = sand * mix(dampTint, vec3(1.0), smoothstep(-0.25, 0.25, away - watering.z));
    vec2 toBorder = min(place.xz - area.xy, area.xy + 1.0 / area.zw - place.xz);
    float bare = max(trodden, 0.95 + wobble * 1.6 - 0.4 * min(toBorder.x, toBorder.y));
    vec3 path = mix(darkPath, palePath, fine);
    vec3 color = mix(MeadowAt(wobble, fine), drySeam, smoothstep(0.40, 0.43, bare));
    return mix(damp, mix(color, path, smoothstep(0.48, 0.52, bare)), watered);
}

void main()
{
    float large = texture(noise, place.xz * 0.085).r, fine = texture(noise, place.xz * 0.31 + 0.37).g;
    vec2 inArea = (place.xz - area.xy) * area.zw;
    vec4 lying = texture(cover, inArea);

    // The noise wobbles the borders, then sharp thresholds cut them. Dunes bury paths and paving.
    float wobble = large * 0.35 + fine * 0.25 - 0.30;
    float worn = lying.g + wobble - relief * 2.0, trodden = smoothstep(0.44, 0.56, worn);
    float green = lying.r + wobble * (1.0 - 0.3 * lying.r);
    vec3 color = mix(SandAt(large, fine), mix(darkTrodden, paleTrodden, fine), trodden);
    float away = distance(place.xz, watering.xy) - wobble * 4.0;
    float watered = watering.w > 0.0 ? 1.0 - smoothstep(-0.2, 0.0, away - watering.w) : 0.0;
    if (watering.z > 0.0) color = Water(color, away, watered, worn, wobble, fine);
    if (lying.a > 0.0) color = Pave(color, wobble + relief * 3.0, fine, watered);
    vec3 soil = mix(darkSoil, paleSoil, fine) + soilInGreen * watered;
    color = mix(color, soil, smoothstep(0.47, 0.53, lying.b + wobble * 1.3));
    color = mix(color, deadGrass, smoothstep(0.30, 0.40, green) * 0.8 * (1.0 - trodden) * (1.0 - watered));
    vec3 grass = mix(youngGrass, thickGrass, smoothstep(0.60, 0.95, green + (fine - 0.5) * 0.3));
    color = mix(color, grass * (0.94 + 0.14 * fine), smoothstep(0.43, 0.50, green) * (1.0 - trodden * 0.85));

    float open = 1.0 - texture(groundShade, inArea).r * 0.85;
    float sunny = SunAt(shadowPlace);
    vec3 violet = mix(shadowOnSlate, shadowOnSand, smoothstep(0.1, 0.36, color.r - color.b));
    vec3 cool = mix(violet, vec3(1.0), sunny);
    vec3 light = ambient * cool * open + sunlight * (0.55 + 0.45 * open) * sunny;
    result = Grade(color * color * light * haze.a + haze.rgb);
}
#endif
