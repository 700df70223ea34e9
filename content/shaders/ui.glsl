#pragma blend alpha
#pragma two_sided
#pragma ignore_depth

varying vec4 tint;
varying vec2 at;

#ifdef MASKABLE
varying vec2 maskAt;
#endif

#ifdef VERTEX
uniform mat4 _localToMaskUv;

void main()
{
    tint = color * premultiplied(_Color);
    at = uv;
#ifdef MASKABLE
    maskAt = (_localToMaskUv * vec4(extra, 0.0, 1.0)).xy;
#endif
    gl_Position = projectPixels();
}
#endif

#ifdef FRAGMENT
void main()
{
    result = texture(_MainTex, at) * tint;
#ifdef MASKABLE
    result *= maskCover(maskAt);
#endif
}
#endif
