#pragma two_sided
#pragma ignore_depth

// Fills the view with a texture.

varying vec2 at;

#ifdef VERTEX
void main()
{
    at = coverView();
}
#endif

#ifdef FRAGMENT
void main()
{
    result = texture(_MainTex, at);
}
#endif
