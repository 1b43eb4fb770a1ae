#include "light.glsl"
VARYING vec3 toSky;

#ifdef VERTEX
uniform mat4 clipToWorld;

void main()
{
    vec2 corner = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2) * 2.0 - 1.0; // one triangle covers the picture
    vec4 place = clipToWorld * vec4(corner, 1.0, 1.0);
    toSky = place.xyz / place.w - eye;
    gl_Position = vec4(corner, 1.0, 1.0);
}
#endif

#ifdef FRAGMENT
uniform sampler2D noise;
out vec4 result;

void main()
{
    vec3 direction = normalize(toSky);
    vec3 color = SkyAt(direction);
    if (direction.y > 0.0) {
        vec2 place = direction.xz / (direction.y + 0.12);
        float thick = texture(noise, place * vec2(0.060, 0.110) + time * 0.0008).r * 0.7 +
                      texture(noise, place * vec2(0.17, 0.3)).g * 0.3;
        color = mix(color, vec3(2.4, 2.0, 1.7) * clouds,
                    smoothstep(0.50, 0.60, thick) * 0.7 * smoothstep(0.03, 0.16, direction.y));
    }
    result = Grade(color);
}
#endif
