VARYING vec2 place; // in the picture, 0 to 1

#ifdef VERTEX
void main()
{
    place = vec2(gl_VertexID & 2, (gl_VertexID << 1) & 2);
    gl_Position = vec4(place * 2.0 - 1.0, 1.0, 1.0);
}
#endif
