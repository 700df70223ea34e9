#pragma two_sided
#pragma ignore_depth

// Puts the world on the screen. Without multisampling it blurs each pixel along the edge that it lies on.

#ifdef VERTEX
void main()
{
    coverView();
}
#endif

#ifdef FRAGMENT
void main()
{
    vec3 here = texelFetch(_MainTex, ivec2(gl_FragCoord.xy), 0).rgb;
#ifdef SOFTEN_EDGES
    ivec2 cell = ivec2(gl_FragCoord.xy);
    ivec2 last = textureSize(_MainTex, 0) - 1;
    vec3 left = texelFetch(_MainTex, ivec2(max(cell.x - 1, 0), cell.y), 0).rgb;
    vec3 right = texelFetch(_MainTex, ivec2(min(cell.x + 1, last.x), cell.y), 0).rgb;
    vec3 below = texelFetch(_MainTex, ivec2(cell.x, max(cell.y - 1, 0)), 0).rgb;
    vec3 above = texelFetch(_MainTex, ivec2(cell.x, min(cell.y + 1, last.y)), 0).rgb;

    // On a step of a slanting edge both axes show a change; on a level or upright edge only one does, and it stays sharp.
    float across = dot(abs(left - right), vec3(1.0)) + 0.001;
    float upward = dot(abs(below - above), vec3(1.0)) + 0.001;
    float slant = min(across, upward) / max(across, upward);
    here = mix(here, (left + right + below + above) * 0.25, 0.25 + 0.45 * slant);
#endif
    result = vec4(here, 1.0);
}
#endif
