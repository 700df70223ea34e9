#pragma two_sided

#ifdef VERTEX
void main()
{
    gl_Position = vec4((worldToShadow * vec4(worldPosition(), 1.0)).xyz * 2.0 - 1.0, 1.0);

    // What flies above the mapped volume still casts its shadow into it.
    gl_Position.z = max(gl_Position.z, -1.0);
}
#endif

#ifdef FRAGMENT
void main()
{
}
#endif
