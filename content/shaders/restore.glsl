#pragma two_sided

// Puts back the depth that the scenery alone has in the shadow map.

#ifdef VERTEX
void main()
{
    coverView();
}
#endif

#ifdef FRAGMENT
uniform sampler2D scenery;

void main()
{
    gl_FragDepth = texelFetch(scenery, ivec2(gl_FragCoord.xy), 0).r;
}
#endif
