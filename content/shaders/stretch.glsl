#pragma two_sided
#pragma ignore_depth

// Fills the view with a texture.

varying vec2 at;

#ifdef VERTEX
void main()
{
    at = viewCorner();
    gl_Position = vec4(at * 2.0 - 1.0, 0.0, 1.0);
}
#endif

#ifdef FRAGMENT
void main()
{
    result = texture(_MainTex, at);
}
#endif
