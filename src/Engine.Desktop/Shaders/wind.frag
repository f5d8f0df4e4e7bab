// Thin streaks that rush outwards along the edge of the picture, for speed. The middle, with the hero, stays free.
#include "screenpass.glsl"

uniform float _Enabled;
uniform float _Speed;
uniform float _MaskSize;  // share of the picture that stays free
uniform float _Alpha;

const float Strongest = 0.34;
const float Lines = 138.0; // all round

void main()
{
    vec2 p = screen * 2.0 - 1.0;
    float far = length(p); // 1 at the middle of each side
    float turn = atan(p.y, p.x * Aspect) / 6.2831853 * Lines;
    float line = floor(turn);
    float luck = Luck(vec2(line, 3.0));
    float run = fract(far * 0.7 - Time * (0.6 + luck) * max(_Speed, 0.2) + luck * 7.0);
    float width = (0.05 + 0.09 * luck) * smoothstep(0.0, 0.6, run) * (1.0 - smoothstep(0.75, 1.0, run));
    float aside = abs(fract(turn) - 0.5);
    float soft = fwidth(turn); // wrong where the angle jumps, which the limit below hides
    float streak = clamp((width - aside) / clamp(soft, 0.01, 0.1) + 0.5, 0.0, 1.0) * step(0.02, width) * step(0.7, luck);
    float free = smoothstep(_MaskSize + 0.4, _MaskSize + 1.1, far);
    result = vec4(vec3(1.0), streak * free * _Alpha * _Enabled * Strongest);
}
