// Enlarges a coarse picture and keeps its edges clean: four neighbouring pixels make two triangles, split where they are most alike.
in vec2 screen;
out vec4 result;

uniform sampler2D Image;

#ifdef CUT // with what is clear, else all is solid
#define Texel vec4
#define Seen(texel) texel
#define Out(color) color
#else      // a processor pays for each part of a colour
#define Texel vec3
#define Seen(texel) texel.rgb
#define Out(color) vec4(color, 1.0)
#endif

const vec3 Tone = vec3(0.3, 0.6, 0.1);

void main()
{
    ivec2 size = textureSize(Image, 0);
    vec2 p = screen * vec2(size) - 0.5, corner = floor(p), f = p - corner;
    f = mix(f, f * f * (3.0 - 2.0 * f), 0.7);
    ivec2 low = max(ivec2(corner), 0), high = min(ivec2(corner) + 1, size - 1);
    Texel a = Seen(texelFetch(Image, low, 0)), b = Seen(texelFetch(Image, ivec2(high.x, low.y), 0));
    Texel c = Seen(texelFetch(Image, ivec2(low.x, high.y), 0)), d = Seen(texelFetch(Image, high, 0));

    // The weights of the corners if b and c are alike. Otherwise the square is mirrored first.
    bool falls = abs(dot(b.rgb - c.rgb, Tone)) < abs(dot(a.rgb - d.rgb, Tone));
    float x = falls ? f.x : 1.0 - f.x, beyond = x + f.y - 1.0;
    float near = max(-beyond, 0.0), far = max(beyond, 0.0), right = min(x, 1.0 - f.y), up = min(f.y, 1.0 - x);
    result = Out(a * (falls ? near : right) + b * (falls ? right : near) + c * (falls ? up : far) + d * (falls ? far : up));
}
