#pragma blend alpha
#pragma two_sided

// With multisampling a pixel's centre can lie outside a thin ribbon, where these would run on into the atlas's next shape.
centroid varying vec4 tint;
centroid varying vec2 at;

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
