// One colour over a whole shape.
uniform vec4 MarkColor;
uniform float Exposure;
#ifdef SWELL
uniform vec3 Eye;
#include "thin.glsl"
#include "bodyway.glsl"
#endif
out vec4 result;

void main()
{
#ifdef SWELL
    // Without its body an outline would be a bright ghost.
    KeepLensFree();
    Keep(ShownShare(texelFetch(Table, row_ + 7)));
#endif
#ifdef LINEAR
    result = vec4(MarkColor.rgb * MarkColor.rgb / Exposure, MarkColor.a);
#else
    result = MarkColor;
#endif
}
