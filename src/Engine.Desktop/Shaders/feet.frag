// Of all that hangs over a place and around it: how low the lowest is, and how much of the place it covers.
in vec2 screen;
out vec4 result;

uniform sampler2D Things; // from below
uniform float Depth;      // metres
uniform float Reach;      // in shares of the map

const int Count = 64;

void main()
{
    vec2 size = vec2(textureSize(Things, 0));
    float lowest = 1.0, heights[Count];
    for (int i = 0; i < Count; i++)
    {
        float r = sqrt((float(i) + 0.5) / float(Count)) * Reach, turn = float(i) * 2.39996;
        ivec2 at = ivec2((screen + vec2(cos(turn), sin(turn)) * r) * size);
        heights[i] = texelFetch(Things, clamp(at, ivec2(0), ivec2(size) - 1), 0).r; // between a sole and nothing lies no height
        lowest = min(lowest, heights[i]);
    }
    float taken = 0.0, all = 0.0;
    for (int i = 0; i < Count; i++)
    {
        float weight = 1.0 - 0.8 * sqrt((float(i) + 0.5) / float(Count));
        float near = clamp(1.0 - (heights[i] - lowest) * Depth / 1.1, 0.0, 1.0);
        taken += weight * near * near; // soles most, knees a little
        all += weight;
    }
    result = vec4(lowest * Depth, lowest < 1.0 ? min(taken / all * 7.0, 1.0) : 0.0, 0.0, 1.0);
}
