// Stretches reflections vertically, as water does.
in vec2 screen;
out vec4 result;

uniform sampler2D Image;
uniform float Reach; // up and down, share of the picture

void main()
{
    float row = 1.0 / float(textureSize(Image, 0).y);
    int steps = int(Reach / row * 0.5) + 1;
    vec3 sum = vec3(0.0);
    for (int i = -steps; i <= steps; i++) // each takes two rows at once
        sum += texture(Image, screen + vec2(0.0, 2.0 * float(i) * row)).rgb * (1.0 - abs(float(i)) / float(steps + 1));
    result = vec4(sum / float(steps + 1), 1.0);
}
