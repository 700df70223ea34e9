#pragma blend alpha
#pragma order early

// A coat of light over a model, strongest where its faces turn away from the eye.

varying vec4 coat;

#ifdef VERTEX
uniform vec4 _FxColor;
uniform float _FxValue;

void main()
{
    vec3 world = worldPosition();
    float rim = 1.0 - abs(dot(worldNormal(), normalize(eye - world)));
    float strength = clamp(_FxValue * _FxColor.a * (0.45 + 0.55 * rim), 0.0, 1.0);
    coat = vec4(_FxColor.rgb, 0.65) * strength;
    gl_Position = project(world);
}
#endif

#ifdef FRAGMENT
void main()
{
    result = coat;
}
#endif
