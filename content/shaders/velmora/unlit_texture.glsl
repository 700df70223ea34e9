#pragma blend alpha
#pragma two_sided

varying vec4 tint;
varying vec2 at;

#ifdef VERTEX
void main()
{
    tint = premultiplied(color * _Color);
    at = uv;
    gl_Position = project(worldPosition());
}
#endif

#ifdef FRAGMENT
void main()
{
    result = texture(_MainTex, at) * tint;
}
#endif
