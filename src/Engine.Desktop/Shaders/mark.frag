// One colour over a whole shape.
uniform vec4 MarkColor;
uniform float Exposure;
#ifdef SWELL
#include "thin.glsl"
#endif
#ifdef WALLS
in vec3 at;
uniform vec3 Eye;
uniform vec4 InSight; // the hero's middle, see wayfree.glsl

// Marks that are visible through walls are not drawn over the hero: he would seem to stand behind glass.
float BesideHero()
{
    vec3 hero = InSight.xyz - Eye, way = at - Eye;
    if (InSight.w <= 0.0 || dot(way, way) < dot(hero, hero)) return 1.0;
    vec3 off = way * (dot(hero, hero) / max(dot(way, hero), 1e-4)) - hero;
    off.y -= clamp(off.y, -0.6, 0.6);
    return smoothstep(0.35, 0.5, length(off));
}
#endif
out vec4 result;

void main()
{
#ifdef SWELL
    KeepLensFree(); // without its body an outline would be a bright ghost
#endif
#ifdef LINEAR
    result = vec4(MarkColor.rgb * MarkColor.rgb / Exposure, MarkColor.a);
#else
    result = MarkColor;
#endif
#ifdef WALLS
    result.a *= BesideHero();
#endif
}
