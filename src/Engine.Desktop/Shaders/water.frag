// Light of waves in the corners of an interface box. The middle stays empty.
in vec4 atPlace; // from the centre, half the size
in vec4 atFill;

uniform float _Time;
uniform float _Free; // share of the way to the edge that nothing covers
uniform float _Wave; // units from one wave to the next

out vec4 colour;

void main()
{
    vec2 part = abs(atPlace.xy / atPlace.zw);
    float edge = smoothstep(_Free, 1.0, length(part) * 0.7071);
    if (edge <= 0.0)
    {
        colour = vec4(0.0);
        return;
    }

    vec2 at = atPlace.xy / _Wave;
    at += 0.45 * vec2(sin(at.y * 1.7 + _Time * 0.6), cos(at.x * 1.3 - _Time * 0.5));
    float between = abs(sin(at.x * 2.1 + _Time * 0.4) + sin(at.y * 2.6 - _Time * 0.5));
    float light = max(1.0 - between * 1.6, 0.0);

    colour = vec4(mix(atFill.rgb, vec3(1.0), light * light * 0.3), 1.0) * atFill.a * edge * (0.6 + light * 0.4);
}
