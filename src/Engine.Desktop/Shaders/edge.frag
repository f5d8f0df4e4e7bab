// Smooths the steps of slanted edges: follows each edge to its next steps and blends by the nearer one.
out vec4 result;

uniform sampler2D Image;

#ifdef SHORT
const int Steps = 3;  // for processors, which pay for each
#else
const int Steps = 8;
#endif

float Tone(vec4 color) { return dot(color.rgb, vec3(0.35, 0.55, 0.10)); }
vec4 At(ivec2 place) { return texelFetch(Image, clamp(place, ivec2(0), textureSize(Image, 0) - 1), 0); }

void main()
{
    ivec2 here = ivec2(gl_FragCoord.xy), right_ = ivec2(1, 0), up = ivec2(0, 1);
    vec4 own = At(here);
    float m = Tone(own), n = Tone(At(here + up)), s = Tone(At(here - up)), e = Tone(At(here + right_)), w = Tone(At(here - right_));
    float low = min(m, min(min(n, s), min(e, w))), high = max(m, max(max(n, s), max(e, w)));
    float range = high - low;

    // The edge's direction, and the side of this pixel on which it lies.
    bool level = abs(n + s - 2.0 * m) >= abs(e + w - 2.0 * m);
    float one = level ? s : w, other = level ? n : e;
    bool isOne = abs(one - m) >= abs(other - m);
    float beyond = isOne ? one : other;
    ivec2 over = (level ? up : right_) * (isOne ? -1 : 1), along = level ? right_ : up;

    // Between both sides the brightness is their mean until the edge has a step.
    float mean = (m + beyond) * 0.5, least = abs(beyond - m) * 0.3;
    float left = float(Steps), right = float(Steps), leftEnd = 0.0, rightEnd = 0.0;
    bool isFlat = range < max(0.04, high * 0.10);
    for (int i = 1; i <= Steps; i++)
    {
        if (isFlat || left < float(Steps) && right < float(Steps)) break; // most places
        ivec2 before = here - along * i, after = here + along * i;
        float a = (Tone(At(before)) + Tone(At(before + over))) * 0.5 - mean, b = (Tone(At(after)) + Tone(At(after + over))) * 0.5 - mean;
        if (left == float(Steps) && abs(a) > least) { left = float(i); leftEnd = a; }
        if (right == float(Steps) && abs(b) > least) { right = float(i); rightEnd = b; }
    }
    float end = left < right ? leftEnd : rightEnd;
    bool isNear = (end < 0.0) != (m - mean < 0.0); // the step turns towards this pixel
    float shift = isNear ? 0.5 - min(left, right) / (left + right) : 0.0;

    // A single spot has no edge to follow.
    float spot = abs((n + s + e + w) * 0.25 - m) / max(range, 0.001);
    shift = max(shift, 0.35 * smoothstep(0.25, 1.0, spot) * smoothstep(0.25, 1.0, spot));
    result = isFlat ? own : mix(own, At(here + over), shift);
#ifndef CUT // with what is clear, else all is solid
    result.a = 1.0;
#endif
}
