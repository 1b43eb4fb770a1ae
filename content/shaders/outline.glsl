#include "frame.glsl"
#include "model.glsl"
VARYING vec4 color;

#ifdef VERTEX
layout(location = 7) in vec4 factor;
layout(location = 8) in vec4 added; // by how many pixels the thing is shifted

void main()
{
    vec3 place, normal;
    PlaceVertex(place, normal);
    gl_Position = worldToClip * vec4(place, 1.0);
    gl_Position.xy += added.xy * 2.0 * pixel * gl_Position.w;
    color = vec4(factor.rgb, 1.0) * factor.a;
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main() { result = color; }
#endif
