// Lamps that move or flicker, the nearest ones.
uniform int LightCount;
uniform vec4 LightPlaces[16]; // and reach (m)
uniform vec4 LightColors[16]; // and cosine of half the opening; -1 shines everywhere
uniform vec4 LightWays[16];

vec3 MovingLight(vec3 at, vec3 normal)
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < LightCount; i++)
    {
        vec3 way = LightPlaces[i].xyz - at;
        float far = length(way) + 0.001, near = clamp(1.0 - far / LightPlaces[i].w, 0.0, 1.0);
        way /= far;
        float cone = smoothstep(LightColors[i].a, LightColors[i].a + 0.08, -dot(way, LightWays[i].xyz) + step(LightColors[i].a, -0.99) * 4.0);
        sum += LightColors[i].rgb * near * near * cone * clamp(dot(normal, way) * 0.75 + 0.25, 0.0, 1.0);
    }
    return sum;
}
