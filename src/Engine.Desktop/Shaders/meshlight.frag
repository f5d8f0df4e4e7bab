// Lights a thing in a single pass: for the plain look, and for transparent things.
#include "meshpaint.glsl"
#include "plainlight.glsl"
#include "figure.glsl"

out vec4 result;

void main()
{
    vec3 glow;
    vec4 color = Painted(Eye, glow);
    vec3 albedo = color.rgb * color.rgb;
#ifndef BLENDED
    if (color.a < 0.5) discard;
#endif
#ifdef OUTLINE
    albedo = color.rgb * 0.30 + vec3(0.035, 0.03, 0.07);
    albedo *= albedo;
#endif
#ifdef RIM
    // Shields and ghosts: bright where the surface turns away, with bands that move upwards.
    vec3 toEye = normalize(Eye - at);
    float away = pow(max(1.0 - abs(dot(normalize(side), toEye)), 0.0), 2.0);
    vec3 seen = albedo * (0.6 + 1.2 * away) / Exposure + glow;
    color.a *= clamp(0.12 + away + 0.12 * smoothstep(0.8, 1.0, sin(at.y * 9.0 - Time * 3.0)), 0.0, 1.0);
#elif defined(UNLIT)
    vec3 seen = albedo / Exposure + glow;
#else
    vec3 normal = Normal();
    vec3 way = normalize(at - Eye);
    if (!gl_FrontFacing) normal = -normal;
#ifdef FIGURE
    vec3 open = Open(at, normal, 0.0);
    vec3 sky = mix(AmbientGround, AmbientSky, normal.y * 0.3 + 0.5) * open.y;
    vec3 seen = FigureLight(albedo, normal, way, shade_.r, max(shade_.g, more_.x), rim_ * (1.0 - Soles(at)), 1.0, open.x, sky, LampLight(at, normal) + MovingLight(at, normal)) + glow;
#else
    vec3 seen = Lit(albedo, at, normal, 0.0, 1.0) + glow;
    vec3 back = reflect(way, normal);
    seen = mix(seen, SkyColor(vec3(back.x, abs(back.y), back.z)) * 0.6, more_.x * mix(0.2, 0.9, pow(1.0 - clamp(-dot(way, normal), 0.0, 1.0), 5.0)));
#endif
#endif
#ifdef BLENDED
    result = vec4(Shown(seen, at).rgb, color.a);
#else
#if defined(FIGURE) && !defined(OUTLINE)
    result = Shown(seen, mix(at, Eye, Dust * mix(0.5, 0.85, rim_))); // little sand hangs before people, least before whoever leads the picture
#else
    result = Shown(seen, at);
#endif
#endif
}
