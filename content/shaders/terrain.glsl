#include "light.glsl"
#include "model.glsl"
// Of sand and soil, whose colour is found at each pixel. The light comes from the corners, except for the shadow.
VARYING vec3 place;
VARYING vec3 ambient;
VARYING vec3 sunlight;
VARYING vec4 haze; // colour; alpha: what is left of the terrain's own
VARYING vec3 shadowPlace;

#ifdef VERTEX
void LightCorner(vec3 normal)
{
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
out vec4 result;
#endif
