#include "air.glsl"
#include "film.glsl"
#include "puffs.glsl"

in vec2 small;
in float across;
in float thick;
in vec3 shade;
in vec3 sunny;
in vec3 fire;
out vec4 result;

void main()
{
    vec3 puff = Puff(small, 30.0);
    float lit = 0.5 + dot(puff.xy, vec2(across, 0.8)) * 0.8; // each from above, and from the sun's side
    float dust = thick + 0.6 * puff.z - 0.3, thin = 1.0 - smoothstep(0.1, 1.1, dust);
    float veil = Soft(small * vec2(2.6, 0.9)) + 0.6 * Soft(small * vec2(7.0, 2.3)); // rags before the puffs
    vec3 color = mix(shade * (mix(0.60, 1.04, puff.z) + 0.17 * veil) + sunny * smoothstep(0.0, 1.0, lit * (0.3 + 0.9 * puff.z)), fire, thin * thin);
    result = vec4(Film(color), smoothstep(0.1, 0.8, dust));
}
