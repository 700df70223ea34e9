#pragma blend alpha
#pragma two_sided

varying vec4 tint;
varying vec2 at;

#ifdef VERTEX
void main()
{
    tint = color * (1.0 - hazeAt(position));
    at = uv;
    gl_Position = project(position);
}
#endif

#ifdef FRAGMENT
void main()
{
    result = texture(_MainTex, at) * tint;
}
#endif
