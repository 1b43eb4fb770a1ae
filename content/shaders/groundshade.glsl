#include "frame.glsl"
#include "model.glsl"
VARYING float height;

#ifdef VERTEX
uniform mat4 worldToMap; // seen from below

void main()
{
    vec3 place, normal;
    PlaceVertex(place, normal);
    height = place.y;
    gl_Position = worldToMap * vec4(place, 1.0);
}
#endif

#ifdef FRAGMENT
uniform float groundHeight;
out vec4 result;

void main() { result = vec4(exp(-2.2 * max(height - groundHeight, 0.0))); }
#endif
