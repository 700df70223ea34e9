#pragma blend alpha
#pragma two_sided
#pragma ignore_depth
#pragma order late

#ifdef VERTEX
void main()
{
    gl_Position = project(worldPosition());
}
#endif

#ifdef FRAGMENT
void main()
{
    result = premultiplied(_Color);
}
#endif
