#pragma blend alpha
#pragma two_sided
#pragma ignore_depth

// A pulsing line round the red shapes of a mask, and a faint coat over them.

varying vec2 at;

#ifdef VERTEX
void main()
{
    at = coverView();
}
#endif

#ifdef FRAGMENT
const float width = 0.005; // of the view's height

void main()
{
    vec2 reach = vec2(width / aspect, width);
    float inside = texture(_MainTex, at).r;
    float near = texture(_MainTex, at + reach * vec2(0.0, 1.2)).r
        + texture(_MainTex, at + reach * vec2(-1.0, -0.6)).r
        + texture(_MainTex, at + reach * vec2(1.0, -0.6)).r;
    float line = min(near * 1.5, 1.0) * (1.0 - inside);
    result = premultiplied(_Color) * ((line + 0.15 * inside) * (0.82 + 0.18 * wave(turns(1.0))));
}
#endif
