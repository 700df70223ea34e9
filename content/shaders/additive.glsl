#pragma blend additive
#pragma two_sided

varying vec3 light;

#ifdef VERTEX
void main()
{
    light = premultiplied(color * _Color).rgb;
    gl_Position = project(worldPosition());
}
#endif

#ifdef FRAGMENT
void main()
{
    result = vec4(light, 0.0);
}
#endif
