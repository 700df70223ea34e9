#pragma two_sided

varying vec3 ray;

#ifdef VERTEX
uniform vec4 _Right;
uniform vec4 _Up;
uniform vec4 _Forward;

void main()
{
    vec2 corner = viewCorner() * 2.0 - 1.0;
    ray = (_Forward + _Right * corner.x + _Up * corner.y).xyz;
    gl_Position = vec4(corner, 1.0, 1.0);
}
#endif

#ifdef FRAGMENT
void main()
{
    vec3 direction = normalize(ray);
    float low = 1.0 - max(direction.y, 0.0);
    low *= low;
    low *= low;

    float halo = max(dot(direction, toSun), 0.0);
    halo *= halo;
    halo *= halo;
    result = vec4(mix(zenith, horizon, low) + sunColor * (halo * halo * (1.0 - low) * 0.6), 1.0);
}
#endif
