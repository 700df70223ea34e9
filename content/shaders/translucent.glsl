#pragma blend alpha
#pragma two_sided

varying vec4 tint;

#ifdef VERTEX
void main()
{
    tint = premultiplied(color * _Color);
    gl_Position = project(worldPosition());
}
#endif

#ifdef FRAGMENT
void main()
{
    result = tint;
}
#endif
