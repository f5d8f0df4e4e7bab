// Streaks that rush outwards from the middle: speed.
#include "screenpass.glsl"

uniform float _Enabled;
uniform float _Speed;
uniform float _MaskSize;  // share of the picture that stays free
uniform float _Alpha;

void main()
{
    vec2 p = (screen - 0.5) * vec2(Aspect, 1.0);
    float far = length(p) * 2.0, turn = atan(p.y, p.x) * 28.0;
    float line = floor(turn);
    float luck = Luck(vec2(line, 3.0));
    float run = fract(far * 0.35 - Time * (0.6 + luck) * max(_Speed, 0.2) + luck * 7.0);
    float streak = (1.0 - smoothstep(0.15, 0.5, abs(fract(turn) - 0.5) * (1.4 + luck * 3.0))) * smoothstep(0.0, 0.5, run) * (1.0 - smoothstep(0.7, 1.0, run)) * step(0.55, luck);
    float free = smoothstep(_MaskSize + 0.1, _MaskSize + 1.1, far);
    result = vec4(vec3(1.0), streak * free * _Alpha * _Enabled * 0.6);
}
