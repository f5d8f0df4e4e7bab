// One colour over a whole shape.
uniform vec4 MarkColor;
uniform float Exposure;
out vec4 result;

void main()
{
#ifdef LINEAR
    result = vec4(MarkColor.rgb * MarkColor.rgb / Exposure, MarkColor.a);
#else
    result = MarkColor;
#endif
}
