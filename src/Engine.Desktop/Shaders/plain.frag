#include "plainlight.glsl"

in vec3 at;
in vec3 side;
in vec3 paint;
in vec2 grid;
flat in vec4 surface_;

out vec4 result;

#ifdef WALLS
#define UNCUT // their distance was drawn before, with the hole
#include "plainfacade.glsl"
#endif

#ifdef SEA
#include "glitter.glsl"

uniform vec4 StormPlace; // middle, radius, height (m)
uniform float StormStrength;

// The sea before a storm lies in its shadow.
vec3 BeforeStorm(vec2 at)
{
    float ahead = distance(at, StormPlace.xy) - StormPlace.z;
    return mix(vec3(1.0), vec3(0.34, 0.25, 0.22), (1.0 - smoothstep(60.0, 340.0, ahead)) * StormStrength * (1.0 - Dust));
}
#endif

#ifdef VESSEL
#include "vessel.glsl"
#endif

#ifdef REST
uniform sampler2DArray Patterns; // what floors and walls are laid with

const float Brightest = 1.1; // lamps and neon signs on the screen: more would bleach their colour, and here no bloom around them shows it
#endif

#include "wayfree.glsl"

// How much a surface mirrors at a flat angle. A power would take longer.
float Grazing(vec3 way, vec3 normal)
{
    float aside = 1.0 - clamp(-dot(way, normal), 0.0, 1.0), square = aside * aside;
    return square * square * aside;
}

void main()
{
    int kind = int(surface_.x + 0.5);
#ifdef SEA
    float rim = 1.0;
#else
    float rim = KeepWayFree(kind);
#endif
    vec3 normal = normalize(side);
    vec3 color = paint * paint * (0.4 + 0.6 * paint), glow = vec3(0.0);
    vec3 way = normalize(at - Eye);

#ifdef WALLS
    float mirror = 0.0;
    Facade(color, glow, mirror, kind, surface_.zw * 0.05, surface_.y);
    vec3 seen = Lit(color, at, normal, 0.0, 1.0);
    vec3 back = reflect(way, normal);
    float grazing = Grazing(way, normal);
    seen = mix(seen, SkyColor(vec3(back.x, abs(back.y), back.z)) * 0.55, mirror * mix(0.22, 0.9, grazing));
#elif defined(SEA)
    // A few waves, the shallows near land.
    float shore = texture(Ground, clamp((at.xz - ReliefArea.xy) / ReliefArea.zw, 0.0, 1.0)).a;
    vec2 wave = cos(vec2(at.x * 0.13 + at.z * 0.37 + Time * 0.9, at.x * -0.21 + at.z * 0.62 + Time * 1.3)) * (1.0 - smoothstep(2.0, 8.0, length(fwidth(at.xz))));
    vec3 water = mix(color * (1.25 + 0.08 * (wave.x + wave.y)), vec3(0.05, 0.52, 0.50), smoothstep(0.0, 0.5, shore));
    water = mix(water, vec3(0.35, 0.75, 0.62), smoothstep(0.35, 0.62, shore));
    float foam = 1.0 - smoothstep(0.008, 0.02 + fwidth(shore), abs(shore - 0.45 - 0.02 * wave.x));
#ifdef VESSEL
    vec3 ship = water;
    Ship(ship, glow, at.xz, way.xz, Soft(at.xz * 0.0031));
    glow *= Voyage.x;
    water = mix(water, mix(ship, vec3(0.02, 0.32, 0.44), 0.16), Voyage.x * (1.0 - 0.6 * smoothstep(0.36, 0.6, shore)));
    foam = max(foam, Wake(at.xz) * step(0.001, Voyage.y));
#endif
    color = mix(water, vec3(0.92, 0.97, 0.94), foam * 0.8);
    normal = normalize(normal + vec3(wave.x, 0.0, wave.y) * 0.035);
    vec3 seen = Lit(color, at, normal, 0.0, 1.0);
    vec3 back = reflect(way, normal);
    float grazing = Grazing(way, normal);
    seen = mix(seen, SkyColor(vec3(back.x, abs(back.y), back.z)), 0.06 + 0.5 * grazing) + Glitter(at.xz, way, shore); // rough water never becomes a mirror
    seen *= BeforeStorm(at.xz);
#else
    glow = color * (min(surface_.z * 0.1 * mix(0.25, 1.0, Night), Brightest / Exposure) * float(kind == Glow) + ThroughPaper(normal, way) * float(kind == Paper));
    float soft = kind == Cloud ? 1.0 : kind == Leaf ? 0.6 : 0.0;

    color *= texture(Patterns, vec3(grid, kind == Glow ? 0.0 : surface_.z)).rgb * 1.25;
    vec3 seen = Lit(color, at, normal, soft, 1.0);
#endif
    result = rim < 1.0 ? vec4(Rim(rim), 1.0) : Shown(seen + glow, at);
}
