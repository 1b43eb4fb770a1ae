#include "whole.glsl"

#ifdef FRAGMENT
uniform sampler2D source;
out vec4 result;

void main() { result = texture(source, place); }
#endif
