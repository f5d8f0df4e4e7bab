#include "air.glsl"
#include "film.glsl"

in vec2 screen;
out vec4 result;

uniform mat4 ToWorld;

void main()
{
    vec4 p = ToWorld * vec4(screen * 2.0 - 1.0, 1.0, 1.0);
    vec3 way = normalize(p.xyz / p.w - Eye);
    vec3 color = SkyColor(way);
    float near = dot(way, ToSun);
    vec2 cell = StarCell(way, 48.0);
    float luck = Hash(floor(cell));
    float star = (1.0 - smoothstep(0.0, 0.2 * luck, length(fract(cell) - 0.5))) * step(0.86, luck) * smoothstep(0.05, 0.4, way.y) * smoothstep(0.4, 1.0, Night) * (1.0 - Dust);
    color += star * 0.8;
    // In a storm lamps are on at noon, but it is the sun that stands in the dust.
    vec3 sun = SunLight * mix(9.0, 2.6, Dust) * smoothstep(mix(0.9995, 0.99875, Dust), mix(0.9997, 0.9990, Dust), near);
    color += mix(sun, vec3(1.6, 1.5, 1.3) * smoothstep(0.9985, 0.9988, near), step(0.5, Night) * (1.0 - Dust));
    result = vec4(Film(color), 1.0);
}
