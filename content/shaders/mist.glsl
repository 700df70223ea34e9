#pragma blend alpha
#pragma two_sided
#pragma ignore_depth
#pragma order late

// A sheet of drifting cloud, as dense as its vertices' alpha, that parts where the mask is white on the screen.
// Where it thins, the low billows go first, which gives it a heaped edge.
// It covers even what stands taller than it: a flat sheet would cut the crowns off the palms.

varying float density;
varying vec2 at;

#ifdef VERTEX
const float TileSize = 52.0;

void main()
{
    vec3 world = worldPosition();
    vec2 sway = vec2(wave(world.z * 0.027 + turns(0.05)), wave(world.x * 0.021 - turns(0.04)));
    at = (world.xz + 1.2 * sway) / TileSize + vec2(turns(0.35 / TileSize), turns(0.18 / TileSize));
    density = color.a;
    gl_Position = project(world);
}
#endif

#ifdef FRAGMENT
uniform sampler2D _Billows;

const vec3 Shade = vec3(0.72, 0.8, 0.92);

void main()
{
    float cleared = texture(_MainTex, gl_FragCoord.xy * pixel).r;
    if (cleared > 0.99)
        discard;

    vec2 billow = texture(_Billows, at).rg;
    float depth = density - cleared + 0.9 * billow.g - 0.92;
    float cover = 0.8 * smoothstep(0.0, 0.12, depth) + 0.17 * smoothstep(0.1, 0.7, depth);
    result = vec4(_Color.rgb * mix(Shade, vec3(1.04), billow.r), 1.0) * (cover * _Color.a);
}
#endif
