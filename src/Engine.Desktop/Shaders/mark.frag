// One colour over a whole shape.
uniform vec4 MarkColor;
uniform float Exposure;
#ifdef SWELL
#include "thin.glsl"
#endif
out vec4 result;

void main()
{
#ifdef SWELL
    KeepLensFree(); // without its body an outline would be a bright ghost
#endif
#ifdef LINEAR
    result = vec4(MarkColor.rgb * MarkColor.rgb / Exposure, MarkColor.a);
#else
    result = MarkColor;
#endif
}
