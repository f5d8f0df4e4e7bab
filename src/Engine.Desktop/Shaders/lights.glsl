// The nearest lamps that move or flicker.
uniform int LightCount;
uniform vec4 LightPlaces[16]; // and one by its reach (m)
uniform vec4 LightColors[16]; // and cosine of half the opening; -1 shines everywhere
uniform vec4 LightWays[16];   // zero for what shines everywhere

vec3 MovingLight(vec3 at, vec3 normal)
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < LightCount; i++)
    {
        vec3 way = LightPlaces[i].xyz - at;
        float square = dot(way, way) + 1e-6, part = inversesqrt(square);
        way *= part;
        float near = clamp(1.0 - square * part * LightPlaces[i].w, 0.0, 1.0);
        float cone = clamp((-dot(way, LightWays[i].xyz) - LightColors[i].a) * 12.5, 0.0, 1.0);
        sum += LightColors[i].rgb * (near * near * cone * cone * (3.0 - 2.0 * cone) * clamp(dot(normal, way) * 0.75 + 0.25, 0.0, 1.0));
    }
    return sum;
}
