// All light in one cheap pass, for computers without a graphics card. It has no branches, because such a processor runs both sides.
#include "air.glsl"
#include "film.glsl"

uniform sampler2D Ground;    // mean height nearby and around, height below which the sun is hidden, nearness of land
uniform vec4 ReliefArea;     // corner, size (m)
#ifdef NIGHT
uniform sampler2D Lamps0;    // lamp light at four heights
uniform sampler2D Lamps1;
uniform sampler2D Lamps2;
#endif

#if defined(NEAR) || defined(FAR) // see LightZone
vec3 MovingLight(vec3 at, vec3 normal) { return vec3(0.0); }
#else
#include "lights.glsl"
#endif

#ifdef FAR
float NearShade(vec3 at, float soft) { return 1.0; }
float Footing(vec3 at, vec3 normal) { return 0.0; }
#else
#if !defined(WALLS) && !defined(SEA)
#include "feet.glsl"
#endif

// Shadows of moving things near the eye.
uniform sampler2DShadow NearMap;
uniform mat4 ToNear;

// Crowns are coarser in the map. A soft surface is shaded only by what is farther away, so that they leave no dark patches on themselves.
float NearShade(vec3 at, float soft)
{
    vec3 p = (ToNear * vec4(at, 1.0)).xyz * 0.5 + 0.5;
    vec2 edge = abs(p.xy - 0.5);
    return max(texture(NearMap, vec3(p.xy, p.z - 0.0008 - 0.01 * soft)), step(0.49, max(edge.x, edge.y)));
}
#endif

vec3 LampLight(vec3 at, vec3 normal)
{
#ifdef NIGHT
    vec3 p = at + normal * 1.4; // a step out: walls that face a lamp get more
    vec2 uv = (p.xz - ReliefArea.xy) / ReliefArea.zw;
    vec3 light = mix(texture(Lamps0, uv).rgb, texture(Lamps1, uv).rgb, clamp((p.y - 1.0) / 4.0, 0.0, 1.0));
    light = mix(light, texture(Lamps2, uv).rgb, clamp((p.y - 5.0) / 7.0, 0.0, 1.0));
    return light * (1.0 - clamp((p.y - 12.0) / 22.0, 0.0, 1.0)) * Night;
#else
    return vec3(0.0);
#endif
}

// The share of the sun and of the sky that reaches a place.
vec3 Open(vec3 at, vec3 normal, float soft)
{
    vec4 ground = texture(Ground, (at.xz + normal.xz * 2.2 - ReliefArea.xy) / ReliefArea.zw);
    float sun = smoothstep(-0.6, 0.9, at.y + normal.y * 0.4 - ground.b);
    float open = (1.0 - 0.32 * clamp((ground.r - at.y) / 14.0, 0.0, 1.0)) * (1.0 - 0.4 * clamp((ground.g - at.y) / 42.0, 0.0, 1.0));
    float near = NearShade(at, soft);
    return vec3(sun * near, open * (0.74 + 0.26 * near), ground.a); // in shade too a thing darkens the ground that it stands on
}

// `sun` is the share of sunlight that the surface itself lets through.
vec3 Lit(vec3 albedo, vec3 at, vec3 normal, float soft, float sun)
{
    vec3 open = Open(at, normal, soft);
    sun *= max((dot(normal, ToSun) + soft) / (1.0 + soft), 0.0) * open.x;
#if !defined(WALLS) && !defined(SEA) && !defined(FIGURE)
    float foot = Footing(at, normal);
    sun *= 1.0 - 0.4 * foot;
    open.y *= 1.0 - 0.8 * foot;
#endif
    vec3 sky = mix(AmbientGround, AmbientSky, normal.y * 0.5 + 0.5);
    return albedo * (SunLight * sun + sky * open.y + LampLight(at, normal) + MovingLight(at, normal));
}

// The colour after haze, converted for the screen.
vec4 Shown(vec3 color, vec3 at)
{
#ifdef LINEAR
    return vec4(Haze(color, Eye, at), 1.0);
#else
    return vec4(Film(Haze(color, Eye, at)), 1.0);
#endif
}
