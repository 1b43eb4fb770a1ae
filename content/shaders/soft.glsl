#include "frame.glsl"
VARYING vec2 place; // in the spot, -1 to 1
VARYING vec4 color;
VARYING float hardness;

#ifdef VERTEX
layout(location = 0) in vec3 vertexPlace;
layout(location = 1) in vec3 vertexSpot;
layout(location = 2) in vec4 vertexColor;

void main()
{
    place = vertexSpot.xy;
    hardness = vertexSpot.z;
    color = vertexColor;
    gl_Position = worldToClip * vec4(vertexPlace, 1.0);
    // The lower half of a puff near the ground would be cut off, so its depth is that of a place nearer to the eye
    vec4 nearer = worldToClip * vec4(vertexPlace + normalize(eye - vertexPlace) * hardness, 1.0);
    gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main()
{
    float range = dot(place, place);
    float soft = max(0.0, 1.0 - range);
    result = color * mix(soft * soft, smoothstep(1.0, 0.8, range), hardness);
    result.rgb *= 1.0 + 0.16 * place.y * color.a; // smoke and dust are round and lit from above; light is not
}
#endif
