#include "air.glsl"
#include "film.glsl"
#include "puffs.glsl"

in vec2 small;
in float across;
in float thick;
in vec3 light;
in vec3 clear;
in vec3 haze;
out vec4 result;

void main()
{
    vec3 puff = Puff(small, 30.0);
    float lit = 0.5 + dot(puff.xy, vec2(across, 0.8)) * 0.8; // each from above, and from the sun's side
    vec3 color = mix(vec3(0.70, 0.42, 0.24), vec3(0.95, 0.68, 0.40), smoothstep(0.0, 1.0, lit * (0.3 + 0.9 * puff.z)));
    result = vec4(Film(color * light * clear + haze), smoothstep(0.1, 0.8, thick + 0.6 * puff.z - 0.3));
}
