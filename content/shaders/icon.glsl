#include "whole.glsl"

#ifdef FRAGMENT
uniform sampler2D source; // twice as large
uniform bool isPortrait;
uniform float width; // of the outline, in shares of the icon
out vec4 result;

void main()
{
    const vec3 outline = vec3(0.27, 0.16, 0.15);
    const int directions = 20;

    vec4 color = texture(source, place); // between four pixels: their mean
    float around = 0.0;
    for (int i = 0; i < directions; ++i) {
        float angle = float(i) * 6.2831853 / float(directions);
        vec2 direction = vec2(cos(angle), sin(angle)) * width;
        around = max(around, max(texture(source, place + direction).a, texture(source, place + direction * 0.55).a));
    }
    result = color + vec4(outline, 1.0) * around * (1.0 - color.a);

    float range = length(place - 0.5);
    if (isPortrait && place.y < 0.5) result *= clamp((0.47 - range) * 184.0, 0.0, 1.0);
}
#endif
