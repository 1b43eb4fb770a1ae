#include "light.glsl"
#include "whole.glsl"

#ifdef FRAGMENT
uniform sampler2D noise;
uniform mat4 clipToWorld;
out vec4 result;

void main()
{
    vec4 far = clipToWorld * vec4(place * 2.0 - 1.0, 1.0, 1.0);
    vec3 direction = normalize(far.xyz / far.w - eye);
    vec3 color = SkyAt(direction);
    if (direction.y > 0.0) {
        vec2 inClouds = direction.xz / (direction.y + 0.2);
        float thick = texture(noise, inClouds * 0.2 + time * 0.0008).r * 0.7 + texture(noise, inClouds * 0.8).g * 0.3;
        color = mix(color, vec3(2.4, 2.0, 1.7) * clouds,
                    smoothstep(0.57, 0.64, thick) * 0.7 * smoothstep(0.03, 0.16, direction.y));
    }
    result = Grade(color);
}
#endif
