// Draws a coarse picture larger and keeps its edges clean: four neighbours make two triangles, split where they are most alike.
in vec2 screen;
out vec4 result;

uniform sampler2D Image;
uniform vec2 PixelSize; // of the image
uniform float Cut; // 1: with what is clear, else all is solid

float Tone(vec4 c) { return dot(c.rgb, vec3(0.3, 0.6, 0.1)); }

void main()
{
    vec2 p = screen / PixelSize - 0.5;
    vec2 f = fract(p);
    f = mix(f, smoothstep(0.0, 1.0, f), 0.7);
    ivec2 last = ivec2(1.0 / PixelSize - 0.5), low_ = max(ivec2(floor(p)), 0), high_ = min(ivec2(floor(p)) + 1, last);
    vec4 a = texelFetch(Image, low_, 0), b = texelFetch(Image, ivec2(high_.x, low_.y), 0);
    vec4 c = texelFetch(Image, ivec2(low_.x, high_.y), 0), d = texelFetch(Image, high_, 0);

    vec4 low = a + (b - a) * f.x + (c - a) * f.y;
    vec4 high = d + (c - d) * (1.0 - f.x) + (b - d) * (1.0 - f.y);
    vec4 right = a + (b - a) * (f.x - f.y) + (d - a) * f.y;
    vec4 left = a + (c - a) * (f.y - f.x) + (d - a) * f.x;
    bool falls = abs(Tone(b) - Tone(c)) < abs(Tone(a) - Tone(d));
    result = falls ? (f.x + f.y < 1.0 ? low : high) : (f.x > f.y ? right : left);
    result.a = mix(1.0, result.a, Cut);
}
