// Over a box of the interface: the light of waves at its edge, and bubbles that rise. The middle stays free.
in vec4 atPlace; // from the centre, half the size
in vec4 atFill;

uniform float _Time;
uniform float _Free;   // share of the way to the edge that nothing covers
uniform float _Wave;   // units from one wave to the next
uniform float _Bubble; // units from one bubble to the next

out vec4 colour;

float luck(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }

void main()
{
    vec2 part = abs(atPlace.xy / atPlace.zw);
    float edge = clamp((max(part.x, part.y * 0.92) - _Free) / (1.0 - _Free), 0.0, 1.0);
    if (edge <= 0.0)
    {
        colour = vec4(0.0);
        return;
    }

    vec2 at = atPlace.xy / _Wave;
    at += 0.45 * vec2(sin(at.y * 1.7 + _Time * 0.6), cos(at.x * 1.3 - _Time * 0.5));
    float between = abs(sin(at.x * 2.1 + _Time * 0.4) + sin(at.y * 2.6 - _Time * 0.5));
    float light = max(1.0 - between * 1.6, 0.0);

    float column = floor(atPlace.x / _Bubble);
    vec2 grid = vec2(atPlace.x, atPlace.y - _Time * (24.0 + 30.0 * luck(vec2(column, 1.0)))) / _Bubble;
    float chance = luck(vec2(column, floor(grid.y)));
    float size = 0.08 + 0.2 * chance;
    float away = length(fract(grid) - 0.5);
    float bubble = step(0.86, chance) * (1.0 - smoothstep(0.02, 0.07, abs(away - size)));

    float cover = atFill.a * edge * (0.45 + light * 0.9) + bubble * edge * 0.6;
    colour = vec4(mix(atFill.rgb, vec3(1.0), clamp(light * light * 0.5 + bubble, 0.0, 1.0)), 1.0) * clamp(cover, 0.0, 1.0);
}
