#ifdef VERTEX
void main()
{
    gl_Position = project(worldPosition());
}
#endif

#ifdef FRAGMENT
void main()
{
    result = _Color;
}
#endif
