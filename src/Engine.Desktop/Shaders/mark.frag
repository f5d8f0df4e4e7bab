// One colour over a whole shape.
uniform vec4 Mark;
uniform float Exposure;
out vec4 result;

void main()
{
#ifdef LINEAR
    result = vec4(Mark.rgb * Mark.rgb / Exposure, Mark.a);
#else
    result = Mark;
#endif
}
