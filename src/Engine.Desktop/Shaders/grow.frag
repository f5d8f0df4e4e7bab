// Draws a coarse picture larger and keeps its edges clean: four neighbours make two triangles, split where they are most alike.
in vec2 screen;
out vec4 result;

uniform sampler2D Image;
uniform vec2 PixelSize; // of the image

float Tone(vec3 c) { return dot(c, vec3(0.3, 0.6, 0.1)); }

void main()
{
    vec2 p = screen / PixelSize - 0.5;
    vec2 f = fract(p);
    f = mix(f, smoothstep(0.0, 1.0, f), 0.7);
    ivec2 last = ivec2(1.0 / PixelSize - 0.5), low_ = max(ivec2(floor(p)), 0), high_ = min(ivec2(floor(p)) + 1, last);
    vec3 a = texelFetch(Image, low_, 0).rgb, b = texelFetch(Image, ivec2(high_.x, low_.y), 0).rgb;
    vec3 c = texelFetch(Image, ivec2(low_.x, high_.y), 0).rgb, d = texelFetch(Image, high_, 0).rgb;

    vec3 low = a + (b - a) * f.x + (c - a) * f.y;
    vec3 high = d + (c - d) * (1.0 - f.x) + (b - d) * (1.0 - f.y);
    vec3 right = a + (b - a) * (f.x - f.y) + (d - a) * f.y;
    vec3 left = a + (c - a) * (f.y - f.x) + (d - a) * f.x;
    bool falls = abs(Tone(b) - Tone(c)) < abs(Tone(a) - Tone(d));
    result = vec4(falls ? (f.x + f.y < 1.0 ? low : high) : (f.x > f.y ? right : left), 1.0);
}
