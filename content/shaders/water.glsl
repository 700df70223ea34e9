#pragma order late

// Opaque water: the depth's colour comes with the vertices, and u is the distance from the shore.

varying vec3 tint;
flat varying float facet;
varying vec3 foam; // the distance from the shore, the phase of the surf, and how much the haze lets through
varying vec2 ripple;
varying vec3 shadowAt;

#ifdef VERTEX
void main()
{
    vec3 world = worldPosition();
    float swell = wave(dot(world.xz, vec2(0.043, 0.027)) + turns(0.17));
    float chop = wave(dot(world.xz, vec2(-0.061, 0.089)) + turns(0.23) + swell * 0.15);
    world.y += 0.07 * swell + 0.04 * chop;

    vec3 toEye = normalize(eye - world);
    float grazing = 1.0 - toEye.y;
    float haze = hazeAt(world);
    vec3 daylight = skyLight + sunColor * toSun.y;
    vec3 water = color.rgb * _Color.rgb * daylight;
    tint = mix(mix(water, mix(zenith, horizon, 0.5), 0.45 * grazing * grazing * grazing), horizon, haze);

    float scatter = fract(dot(position.xz, vec2(0.7548, 0.5698)) * 7.31);
    facet = (0.012 * swell + 0.008 * chop + 0.016 * wave(scatter + turns(0.21))) * (1.0 - haze);

    float meander = wave(world.x * 0.071 + wave(world.z * 0.047) * 0.3);
    foam = vec3(uv.x + 0.18 * chop + 0.2 * swell, uv.x * 0.3 + turns(0.16) + meander * 0.22, 1.0 - haze);
    ripple = world.xz * vec2(0.083, 0.21)
        + vec2(0.2 * meander + 0.12 * chop + turns(0.02), 0.3 * swell + 0.3 * scatter - turns(0.05));
    shadowAt = shadowPoint(world, vec3(0.0, 1.0, 0.0));
    gl_Position = project(world);
}
#endif

#ifdef FRAGMENT
void main()
{
    float shore = foam.x;
    float wash = clamp((0.75 - shore) * 7.0, 0.0, 1.0);

    // Lines of surf roll in and thicken as they near the land.
    float nearness = clamp(1.0 - shore * 0.19, 0.0, 1.0);
    float across = wave(ripple.x);
    float surf = clamp((wave(foam.y) - 1.0 + nearness * (0.24 + 0.12 * across)) * 9.0, 0.0, 1.0) * nearness;
    float crest = clamp((across * wave(ripple.y) - 0.94) * 14.0, 0.0, 1.0) * 0.2 * foam.z;

    vec3 water = mix(tint + facet, vec3(0.97, 1.0, 1.0), max(max(wash * 0.92, surf * 0.8), crest) * foam.z);
    result = vec4(water * mix(vec3(0.62, 0.72, 0.82), vec3(1.0), sunlightAt(shadowAt)), 1.0);
}
#endif
