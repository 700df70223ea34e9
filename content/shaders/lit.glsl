#pragma cast_shadows

varying vec3 shaded;
varying vec3 sunlit;
varying vec3 shadowAt;

#ifdef VERTEX
void main()
{
    vec3 world = worldPosition();
    vec3 facing = worldNormal();
    vec3 toEye = normalize(eye - world);
    vec3 paint = color.rgb * _Color.rgb;
    float glow = extra.x;
    float gloss = extra.y;

    float incidence = max(dot(facing, toSun), 0.0);
    vec3 ambient = paint * mix(groundLight, skyLight, facing.y * 0.5 + 0.5);
    vec3 direct = paint * sunColor * incidence * (1.35 - 0.35 * incidence);

    // A glossy face mirrors the sky, most at a grazing angle, and catches a broad glint of the sun.
    vec3 mirrored = reflect(-toEye, facing);
    float grazing = 1.0 - max(dot(facing, toEye), 0.0);
    vec3 sky = mix(horizon, zenith, max(mirrored.y, 0.0)) * smoothstep(-0.5, 0.2, mirrored.y);
    ambient = mix(ambient, sky, gloss * (0.14 + 0.5 * grazing * grazing));
    float glint = max(dot(mirrored, toSun), 0.0);
    glint *= glint;
    glint *= glint;
    direct += (sunColor + 0.2) * (gloss * glint * glint);

    float haze = hazeAt(world);
    shaded = mix(mix(ambient, paint * 1.15, glow), horizon, haze);
    sunlit = direct * ((1.0 - glow) * (1.0 - haze));
    shadowAt = shadowPoint(world, facing);
    gl_Position = project(world);
}
#endif

#ifdef FRAGMENT
void main()
{
    result = vec4(shaded + sunlit * sunlightAt(shadowAt), 1.0);
}
#endif
