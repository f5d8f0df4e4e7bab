// For each place on the floor: the height of the lowest thing above it or close by, and the share of the place that is covered.
in vec2 screen;
out vec4 result;

uniform sampler2D Things; // from below
uniform sampler2D Parts;  // the lowest in each: no more than four are within reach
uniform float Depth;      // metres
uniform float Reach;      // in shares of the map

const int Count = 64;

// Steps that are spread evenly over a disc, for any number of them: a rotation, and the square of the distance.
const mat2 Turn = mat2(0.030647, -0.999530, 0.999530, 0.030647);
const float Out = 0.569840;

float PartAt(ivec2 place) { return texelFetch(Parts, min(place, textureSize(Parts, 0) - 1), 0).r; }

void main()
{
    vec2 size = vec2(textureSize(Things, 0)), last = size - 1.0, way = vec2(1.0, 0.0);
    ivec2 corner = ivec2(screen * vec2(textureSize(Parts, 0)) - 0.5);
    bool isEmpty = min(min(PartAt(corner), PartAt(corner + ivec2(1, 0))), min(PartAt(corner + ivec2(0, 1)), PartAt(corner + 1))) == 1.0;
    float lowest = 1.0;
    for (int i = 0; i < Count; i++)
    {
        if (isEmpty) break; // most places
        way = Turn * way;
        vec2 at = (screen + way * (sqrt(fract(float(i) * Out + 0.5)) * Reach)) * size;
        lowest = min(lowest, texelFetch(Things, ivec2(clamp(at, vec2(0.0), last)), 0).r); // between a sole and nothing lies no height
    }
    float taken = 0.0, all = 0.001;
    way = vec2(1.0, 0.0);
    for (int i = 0; i < Count; i++)
    {
        if (lowest == 1.0) break;
        way = Turn * way;
        float r = sqrt(fract(float(i) * Out + 0.5)), weight = 1.0 - 0.8 * r;
        vec2 at = (screen + way * (r * Reach)) * size;
        float near = clamp(1.0 - (texelFetch(Things, ivec2(clamp(at, vec2(0.0), last)), 0).r - lowest) * Depth / 1.1, 0.0, 1.0);
        taken += weight * near * near; // soles most, knees a little
        all += weight;
    }
    result = vec4(lowest * Depth, lowest < 1.0 ? min(taken / all * 7.0, 1.0) : 0.0, 0.0, 1.0);
}
