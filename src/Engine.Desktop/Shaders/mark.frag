// One colour over a whole shape.
uniform vec4 MarkColor;
uniform float Exposure;
#ifdef SWELL
#include "thin.glsl"
flat in float shown_; // see mesh.vert
#endif
out vec4 result;

void main()
{
#ifdef SWELL
    // An outline shines through the holes of a body that makes room.
    KeepLensFree();
    Keep(shown_);
#endif
#ifdef LINEAR
    result = vec4(MarkColor.rgb * MarkColor.rgb / Exposure, MarkColor.a);
#else
    result = MarkColor;
#endif
}
