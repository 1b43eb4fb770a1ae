#include "frame.glsl"
#include "model.glsl"
#ifdef VERTEX
void main()
{
    vec3 place, normal;
    PlaceVertex(place, normal);
    gl_Position = worldToClip * vec4(place, 1.0);
}
#endif
#ifdef FRAGMENT
void main() {}
#endif
