// Needs frame.glsl.
#ifdef VERTEX
layout(location = 0) in vec3 vertexPlace;
layout(location = 1) in vec3 vertexNormal;
layout(location = 2) in vec4 vertexColor; // alpha: baked shade
layout(location = 3) in vec4 vertexKind;  // sway, glow, joint, gloss
layout(location = 4) in vec4 row0;        // of the thing's pose
layout(location = 5) in vec4 row1;
layout(location = 6) in vec4 row2;

#ifdef JOINTS
uniform highp sampler2D joints; // three texels each, 256 in a line

void PlaceVertex(out vec3 place, out vec3 normal)
{
    int joint = int(row0.x + vertexKind.z * 255.0 + 0.5);
    ivec2 texel = ivec2(joint % 256 * 3, joint / 256);
    vec4 x = texelFetch(joints, texel, 0), y = texelFetch(joints, texel + ivec2(1, 0), 0),
         z = texelFetch(joints, texel + ivec2(2, 0), 0);
    vec4 start = vec4(vertexPlace, 1.0);
    place = vec3(dot(x, start), dot(y, start), dot(z, start));
    normal = normalize(vec3(dot(x.xyz, vertexNormal), dot(y.xyz, vertexNormal), dot(z.xyz, vertexNormal)));
}
#else
void PlaceVertex(out vec3 place, out vec3 normal)
{
    vec4 start = vec4(vertexPlace, 1.0);
    place = vec3(dot(row0, start), dot(row1, start), dot(row2, start));
    normal = normalize(vec3(dot(row0.xyz, vertexNormal), dot(row1.xyz, vertexNormal), dot(row2.xyz, vertexNormal)));

    float slow = sin(time * 1.7 + place.x * 0.55 + place.z * 0.4), quick = sin(time * 4.9 + place.x * 2.3 + place.y * 3.0);
    place += vertexKind.x * vec3(0.07 * slow + 0.025 * quick, -0.015 * quick, 0.04 * slow - 0.02 * quick);
}
#endif
#endif
