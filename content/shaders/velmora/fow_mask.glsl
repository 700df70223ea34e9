#pragma blend additive
#pragma two_sided
#pragma ignore_depth

// Adds one cleared patch to the fog mask; its shape is the alpha of the texture and of the vertices.

varying float strength;
varying vec2 at;

#ifdef VERTEX
void main()
{
    strength = color.a * _Color.a;
    at = uv;
    gl_Position = project(worldPosition());
}
#endif

#ifdef FRAGMENT
void main()
{
    result = vec4(_Color.rgb * (texture(_MainTex, at).a * strength), 0.0);
}
#endif
