// Flat shapes with a bright core and a soft edge. The material's number selects their form.
#include "plainlight.glsl"

in vec3 at;
in vec2 grid;
in vec4 paint;
flat in vec2 lens; // see flat.vert
out vec4 result;

uniform sampler2D Paint;
uniform vec4 Tint;
uniform vec4 Style;    // form, softness of the rim, brightness, share of the light it takes

const int Disc = 1, Ring = 2, Star = 3, Streak = 4, Puff = 5, Spark = 6, Page = 7;

// How near a point is to the edge of a comic star: 1 on the edge. The star's spikes have different lengths.
float StarReach(vec2 p)
{
    const float Spikes = 11.0, Sector = 6.2831853 / Spikes;
    float turn = atan(p.y, p.x), spike = floor(turn / Sector + 0.5);
    float aside = abs(turn - spike * Sector), reach = 0.8 + 0.2 * sin(mod(spike, Spikes) * 37.0);
    vec2 valley = 0.46 * vec2(cos(Sector * 0.5), sin(Sector * 0.5)), edge = vec2(valley.y, reach - valley.x);
    return dot(length(p) * vec2(cos(aside), sin(aside)), edge) / (reach * edge.x);
}

float Form(int form, vec2 p, float soft)
{
    float far = length(p);
    float turn = atan(p.y, p.x);
    if (form == Disc) return 1.0 - smoothstep(1.0 - soft, 1.0, far);
    if (form == Ring) return 1.0 - smoothstep(0.16 - 0.16 * soft, 0.16, abs(far - 0.82));
    if (form == Star) return 1.0 - smoothstep(1.0 - soft, 1.0, StarReach(p));
    if (form == Streak) return (1.0 - smoothstep(1.0 - soft, 1.0, abs(p.x))) * (1.0 - smoothstep(0.2, 1.0, abs(p.y)));
    if (form == Puff) return 1.0 - smoothstep(1.0 - soft, 1.0, far / (0.8 + 0.2 * abs(sin(turn * 2.5 + 0.6 * sin(turn)))));
    if (form == Spark) return 1.0 - smoothstep(1.0 - soft, 1.0, abs(p.x) + abs(p.y));
    return 1.0;
}

void main()
{
    vec4 texel = texture(Paint, grid);
    vec4 color = paint * Tint * texel;
    vec2 p = grid * 2.0 - 1.0;
    int form = int(Style.x + 0.5);
    float inside = Form(form, p, Style.y);
    // Shapes that touch the lens are faded out, and streaks end earlier, because close up they would look like roads.
    color.a *= inside * smoothstep(lens.x, form == Streak ? 4.2 : lens.y, 1.0 / gl_FragCoord.w);
    if (color.a <= 0.003) discard;
    float bright = form == Star ? 0.85 * (1.0 - smoothstep(0.6, 0.64, StarReach(p))) : form == 0 || form == Puff || form == Page ? 0.0 : 0.5 * (1.0 - smoothstep(0.0, 0.55, length(p)));
    if (form == Page && max(abs(p.x), abs(p.y)) < 0.72 && fract(grid.y * 5.0 + 0.2) < 0.4) color.rgb *= vec3(0.56, 0.62, 0.76); // its lines
    vec3 core = mix(color.rgb, vec3(1.0), bright * (1.0 - Style.w));
    vec3 light = mix(vec3(Style.z / Exposure), SunLight * 0.5 + AmbientSky, Style.w);
    vec3 seen = core * core * light;
#ifdef LINEAR
    result = vec4(seen, color.a);
#else
    // Here a shape is mixed with finished colours, not with light. Bright shapes would look too faint, so they cover more.
    vec3 shown = Film(seen);
    result = vec4(shown, mix(color.a, sqrt(color.a), (1.0 - Style.w) * smoothstep(0.6, 1.0, max(shown.r, max(shown.g, shown.b)))));
#endif
}
