// One colour over the whole picture, stronger towards the edge if wanted.
#include "screenpass.glsl"

uniform vec4 _Color;
uniform float _Alpha;
uniform float _Edge; // 0 even, 1 only round the edge

void main()
{
    float rim = smoothstep(0.3, 1.0, length((screen - 0.5) * vec2(1.0, 0.9)) * 1.45);
    result = vec4(_Color.rgb, _Color.a * _Alpha * mix(1.0, rim, _Edge));
}
