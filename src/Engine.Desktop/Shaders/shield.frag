// A honeycomb of light around the edge of the picture.
#include "screenpass.glsl"

uniform vec4 _Color;
uniform float _EffectVisibility;

void main()
{
    vec2 p = (screen - 0.5) * vec2(Aspect, 1.0);
    vec2 q = p * 14.0, s = vec2(1.0, 1.7320508);
    vec2 a = mod(q, s) - s * 0.5, b = mod(q - s * 0.5, s) - s * 0.5;
    vec2 cell = dot(a, a) < dot(b, b) ? a : b;
    float edge = max(abs(cell.x), dot(abs(cell), normalize(s)));
    float comb = smoothstep(0.42, 0.5, edge);
    float rim = smoothstep(0.45, 1.05, length(p) * 1.25);
    float pulse = 0.8 + 0.2 * sin(Time * 3.0 + Luck(q - cell) * 6.0);
    result = vec4(_Color.rgb, _Color.a * _EffectVisibility * rim * pulse * (0.18 + 0.6 * comb));
}
