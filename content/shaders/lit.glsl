#include "light.glsl"
#include "model.glsl"
VARYING vec3 shaded;      // what shows without the sun
VARYING vec3 sunny;       // what the sun adds
VARYING vec3 shadowPlace;
#ifdef CLEAR
VARYING float opacity;
#endif

#ifdef VERTEX
#ifdef LITTER
uniform sampler2D groundShade;
uniform vec4 area; // of the ground: place of its lower left corner; 1 / size
#endif
layout(location = 7) in vec4 factor;
layout(location = 8) in vec4 added; // alpha: how gray

void main()
{
    vec3 place, normal;
    PlaceVertex(place, normal);
#ifdef LITTER
    vec3 foot = vec3(row0.w, row1.w, row2.w); // nothing grows under floors
    if (textureLod(groundShade, (foot.xz - area.xy) * area.zw, 0.0).r > 0.35) place = foot;
#endif
    gl_Position = worldToClip * vec4(place, 1.0);

    vec3 color = mix(vertexColor.rgb, vec3(dot(vertexColor.rgb, vec3(0.30, 0.59, 0.11))), added.a);
    color = color * factor.rgb + added.rgb;
    color *= color;

    float shade = vertexColor.a;
    Lighting light = LightAt(place, normal, shade);
    float edge = 1.0 - max(dot(normal, light.toEye), 0.0);
    vec3 rim = (sky * 0.55 + sun * 0.12) * edge * edge * edge * 0.35 * (normal.y * 0.5 + 0.5) * shade;
    float shine = max(dot(normal, normalize(light.toEye + toSun)), 0.0);
    shine *= shine;
    shine *= shine;
    shine *= shine;
    shine *= shine;

    shaded = mix(color * light.ambient + rim, color * 2.6 * glow, vertexKind.y);
    sunny = (color * light.sunlight + sun * shine * vertexKind.w * 0.8) * (1.0 - vertexKind.y);
    shaded = mix(shaded, light.air, light.haze);
    sunny *= 1.0 - light.haze;
    shadowPlace = light.shadowPlace;
#ifdef CLEAR
    opacity = factor.a;
#endif
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main()
{
    result = Grade(shaded + sunny * SunAt(shadowPlace));
#ifdef CLEAR
    result = vec4(result.rgb, 1.0) * opacity;
#endif
}
#endif
