// Converts light to the colours of a screen.
uniform float Exposure;
uniform vec3 ShadeTint;  // dark tones
uniform vec3 LightTint;  // bright tones
uniform float Vividness;
uniform float Contrast;

vec3 Curve(vec3 x)
{
    return clamp(x * (2.51 * x + 0.03) / (x * (2.43 * x + 0.59) + 0.14), 0.0, 1.0);
}

vec3 Film(vec3 color)
{
    color *= Exposure;
    float bright = dot(color, vec3(0.25, 0.65, 0.10));
    vec3 even = color * (Curve(vec3(bright)) / max(bright, 1e-4)); // keeps the hue
    color = mix(Curve(color), clamp(even, 0.0, 1.0), 0.35);
    color = sqrt(color);
    color = color * 0.87 + sqrt(color) * 0.13; // close to a power of 1 / 2.2, and quicker

    float tone = dot(color, vec3(0.3, 0.6, 0.1));
    color = mix(vec3(tone), color, Vividness);
    color = mix(color, color * color * (3.0 - 2.0 * color), Contrast);
    return color * mix(ShadeTint, LightTint, smoothstep(0.0, 0.9, tone));
}
