#include "whole.glsl"

#ifdef FRAGMENT
uniform sampler2D source;
uniform vec2 stride; // along the line that is blurred
out vec4 result;

void main()
{
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int i = -6; i <= 6; ++i) {
        float weight = exp(-float(i * i) / 14.0);
        sum += texture(source, place + stride * float(i)) * weight;
        weights += weight;
    }
    result = sum / weights;
}
#endif
