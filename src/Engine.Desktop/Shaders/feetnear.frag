// The lowest thing in each part of the map. Most parts are empty.
out vec4 result;

uniform sampler2D Things; // from below
uniform int Edge;         // texels of a part

void main()
{
    ivec2 first = ivec2(gl_FragCoord.xy) * Edge;
    float lowest = 1.0;
    for (int y = 0; y < Edge; y++)
        for (int x = 0; x < Edge; x++) lowest = min(lowest, texelFetch(Things, first + ivec2(x, y), 0).r);
    result = vec4(lowest);
}
