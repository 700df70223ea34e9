#pragma blend alpha
#pragma two_sided
#pragma order late

// A sheet of drifting cloud, as dense as its vertices' alpha, that parts where the mask is white on the screen.

varying vec4 cloud;
varying float billow;

#ifdef VERTEX
void main()
{
    vec3 world = worldPosition();
    float drift = wave(dot(world.xz, vec2(0.031, 0.017)) + time * 0.04);
    billow = 0.5 * drift + 0.5 * wave(dot(world.xz, vec2(-0.043, 0.057)) + drift * 0.3 - time * 0.06);
    world.y += 0.4 * billow;

    vec4 paint = color * _Color;
    cloud = premultiplied(vec4(paint.rgb * (0.94 + 0.06 * billow), paint.a * (0.88 + 0.12 * billow)));
    gl_Position = project(world);
}
#endif

#ifdef FRAGMENT
void main()
{
    float cleared = texture(_MainTex, gl_FragCoord.xy * pixel).r;
    result = cloud * smoothstep(0.0, 0.7, 0.85 - cleared + 0.15 * billow);
}
#endif
