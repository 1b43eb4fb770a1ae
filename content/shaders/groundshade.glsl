#include "frame.glsl"
#include "model.glsl"
VARYING float height;

#ifdef VERTEX
void main()
{
    vec3 place, normal;
    PlaceVertex(place, normal);
    height = place.y;
    gl_Position = worldToClip * vec4(place, 1.0);
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main() { result = vec4(exp(-2.2 * max(height - eye.y, 0.0))); }
#endif
