// Flat shapes with a bright core and a soft rim; their form is a number of the material.
#include "plainlight.glsl"

in vec3 at;
in vec2 grid;
in vec4 paint;
out vec4 result;

uniform sampler2D Paint;
uniform vec4 Tint;
uniform vec4 Style;    // form, softness of the rim, brightness, share of the light it takes

const int Disc = 1, Ring = 2, Star = 3, Streak = 4, Puff = 5, Spark = 6;

float Form(int form, vec2 p, float soft)
{
    float far = length(p);
    float turn = atan(p.y, p.x);
    if (form == Disc) return smoothstep(1.0, 1.0 - soft, far);
    if (form == Ring) return smoothstep(0.16, 0.16 - 0.16 * soft, abs(far - 0.82));
    if (form == Star) return smoothstep(1.0, 1.0 - soft, far / (0.42 + 0.58 * pow(abs(cos(turn * 4.0)), 3.0)));
    if (form == Streak) return smoothstep(1.0, 1.0 - soft, abs(p.x)) * smoothstep(1.0, 0.2, abs(p.y));
    if (form == Puff) return smoothstep(1.0, 1.0 - soft, far / (0.82 + 0.16 * cos(turn * 5.0 + 0.6)));
    if (form == Spark) return smoothstep(1.0, 1.0 - soft, abs(p.x) + abs(p.y));
    return 1.0;
}

void main()
{
    vec4 texel = texture(Paint, grid);
    vec4 color = paint * Tint * texel;
    vec2 p = grid * 2.0 - 1.0;
    float inside = Form(int(Style.x + 0.5), p, Style.y);
    color.a *= inside;
    if (color.a <= 0.003) discard;
    vec3 core = mix(color.rgb, vec3(1.0), 0.5 * smoothstep(0.55, 0.0, length(p)) * step(0.5, Style.x) * (1.0 - Style.w));
    vec3 light = mix(vec3(Style.z / Exposure), SunLight * 0.5 + AmbientSky, Style.w);
    vec3 seen = core * core * light;
#ifdef LINEAR
    result = vec4(seen, color.a);
#else
    result = vec4(Film(seen), color.a);
#endif
}
