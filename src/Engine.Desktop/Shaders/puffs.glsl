// Round puffs that merge, one in each field. Returns the offset from the middle of the puff, and its height here. Horizontally they repeat
// after `round_` fields.
vec3 Puff(vec2 p, float round_)
{
    vec2 i = floor(p);
    vec4 sum = vec4(0.0, 0.0, 0.0, 1e-5);
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
        {
            vec2 field = i + vec2(x, y);
            float luck = Hash(vec2(mod(field.x, round_), field.y));
            vec2 off = p - field - vec2(0.2) - 0.6 * vec2(luck, fract(luck * 17.0));
            float high = max(1.0 - dot(off, off) * mix(0.7, 1.3, fract(luck * 5.0)), 0.0), much = high * high;
            much *= much;
            much *= much * high;
            sum += vec4(off, high, 1.0) * much;
        }
    return sum.xyz / sum.w;
}
