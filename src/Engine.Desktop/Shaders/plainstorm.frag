#include "air.glsl"
#include "film.glsl"
#include "storm.glsl"

in vec3 at;
out vec4 result;

void main()
{
    float heaps = StormHeaps(at, 2);
    if (at.y > StormPlace.w - 14.0 + 30.0 * heaps) discard;
    vec3 color = mix(vec3(0.62, 0.33, 0.17), vec3(0.92, 0.66, 0.38), smoothstep(0.1, 0.9, heaps + 0.2 * at.y / StormPlace.w));
    result = vec4(Film(Haze(color * (SunLight * 0.17 + AmbientSky * 0.4), Eye, at)), 1.0);
}
