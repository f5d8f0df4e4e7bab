// The share of the sun that reaches each place. The next pass smooths the differences between pixels.
in vec2 screen;
out vec4 result; // share, how far from the eye (m); nothing where the sun does not matter

uniform sampler2D Color;
uniform sampler2D Side;
uniform sampler2D GlowMap;
uniform sampler2D Depth;
uniform sampler2D Shadow0;
uniform sampler2D Shadow1;
uniform sampler2D Shadow2;
uniform mat4 ToShadow[3];
uniform vec4 ShadowSize[3];      // width, depth (m)
uniform sampler2DShadow NearMap; // shadows of what moves
uniform mat4 ToNear;
uniform mat4 ToWorld;
uniform vec3 Eye;
uniform vec3 ToSun;

const float Crown = 0.8; // metres by which a crown in the maps, which is coarser, may stand out of the one that is seen, for a softness of 1
const float SunWidth = 0.035; // penumbra per metre; the true sun has 0.009

float Tap(int map, vec2 uv)
{
    return map == 0 ? texture(Shadow0, uv).r : map == 1 ? texture(Shadow1, uv).r : texture(Shadow2, uv).r;
}

// Shadows are sharp close to the thing that casts them, and softer farther away.
float SunShare(vec3 at, vec3 normal, float facing, float soft, float noise)
{
    float rim = 0.03 + 0.07 * noise; // one map melts into the next
    int map = 0;
    vec3 p = vec3(0.0);
    for (; map < 3; map++)
    {
        p = (ToShadow[map] * vec4(at, 1.0)).xyz * 0.5 + 0.5;
        if (all(greaterThan(p.xy, vec2(rim))) && all(lessThan(p.xy, vec2(1.0 - rim)))) break;
    }
    if (map == 3) return 1.0;

    float width = ShadowSize[map].x, range = ShadowSize[map].y;
    float texel = width / float(textureSize(Shadow0, 0).x);
    p = (ToShadow[map] * vec4(at + normal * texel * 1.6, 1.0)).xyz * 0.5 + 0.5;
    vec2 slope = (mat3(ToShadow[map]) * normal).xy * width * 0.5 / max(facing, 0.1); // of the surface itself, which does not shade itself
    float turn = noise * 6.2832;
    vec3 seen = at - Eye;
    float unsure = dot(seen, seen) * 1.5e-6; // metres by which the place of something far may be wrong: streets seen from high above shaded themselves
    unsure += soft * Crown;

    // The distance to whatever blocks the sun. The farther aside it is, the less it counts, unless it is high.
    const int seek = 16, count = 16;
    const float widest = 1.6; // metres
    float sharpest = texel * 1.5, found = 0.0, sum = 0.0;
    for (int i = 0; i < seek; i++)
    {
        float r = pow((float(i) + 0.5) / float(seek), 1.5) * widest;
        vec2 way = vec2(cos(turn + float(i) * 2.39996), sin(turn + float(i) * 2.39996)) * r;
        float high = (p.z - Tap(map, p.xy + way / width)) * range;
        if (high < 0.04 + unsure + abs(dot(way, slope))) continue;
        float weight = 1.0 / (1.0 + pow(r / (high * SunWidth + sharpest), 4.0));
        found += weight;
        sum += weight * log(high);
    }
    if (found <= 0.0) return 1.0;
    float blur = clamp(exp(sum / found) * SunWidth, sharpest, widest); // of near and far things the near ones win

    float light = 0.0;
    for (int i = 0; i < count; i++)
    {
        float r = sqrt((float(i) + 0.5) / float(count)) * blur;
        vec2 way = vec2(cos(turn + float(i) * 2.39996), sin(turn + float(i) * 2.39996)) * r;
        light += step(p.z - (0.03 + unsure + abs(dot(way, slope))) / range, Tap(map, p.xy + way / width));
    }
    return light / float(count);
}

// Shade from the near map. Ground and houses are not in it, so on them a shadow begins right at the foot. Things that may shade themselves
// need a distance.
float NearShade(vec3 at, vec3 normal, float noise, bool isStill)
{
    vec3 p = (ToNear * vec4(at + normal * (isStill ? 0.0 : 0.03), 1.0)).xyz * 0.5 + 0.5;
    float apart = isStill ? 0.00003 : 0.0004;
    vec2 edge = abs(p.xy - 0.5);
    if (max(edge.x, edge.y) > 0.49) return 1.0;
    vec2 texel = 1.0 / vec2(textureSize(NearMap, 0));
    float turn = noise * 6.2832, light = 0.0;
    for (int i = 0; i < 12; i++)
    {
        vec2 way = vec2(cos(turn + float(i) * 2.39996), sin(turn + float(i) * 2.39996)) * sqrt((float(i) + 0.5) / 12.0);
        light += texture(NearMap, vec3(p.xy + way * texel * 1.6, p.z - apart));
    }
    return light / 12.0;
}

void main()
{
    result = vec4(0.0);
    float depth = texture(Depth, screen).r;
    if (depth >= 1.0 || texture(Color, screen).a <= 0.0) return;
    vec4 side = texture(Side, screen);
    vec3 normal = normalize(side.xyz);
    float soft = texture(GlowMap, screen).a, facing = dot(normal, ToSun);
    bool isFigure = side.w < 0.0;
    if (facing + soft <= 0.0 && !isFigure) return;

    vec4 p = ToWorld * vec4(vec3(screen, depth) * 2.0 - 1.0, 1.0);
    vec3 at = p.xyz / p.w;
    float share = 1.0, noise = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584))));
    if (soft <= 0.9) share = SunShare(at, normal, max(facing, max(soft * 0.5, isFigure ? 0.3 : 0.0)), soft, noise) * NearShade(at, normal, noise, soft == 0.0 && !isFigure);
    result = vec4(share, distance(at, Eye), 0.0, 0.0);
}
