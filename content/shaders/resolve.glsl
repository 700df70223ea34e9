#pragma two_sided
#pragma ignore_depth

// Averages the four samples of each pixel.

#ifdef VERTEX
void main()
{
    coverView();
}
#endif

#ifdef FRAGMENT
uniform sampler2DMS samples;

void main()
{
    ivec2 cell = ivec2(gl_FragCoord.xy);
    vec4 sum = vec4(0.0);
    for (int i = 0; i < 4; i++)
        sum += texelFetch(samples, cell, i);
    result = sum * 0.25;
}
#endif
