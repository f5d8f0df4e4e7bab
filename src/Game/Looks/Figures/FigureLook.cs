using System.Runtime.CompilerServices;

namespace Korrin.Visuals;

/// Materials of bodies.
internal static class FigureLook
{
    private static readonly ConditionalWeakTable<Texture, Material> Known = [];

    /// The material of far bodies: vertices hold their colours, and a place on this texture says how much they glow.
    public static Material Plain { get; } = MaterialOf(MakeGlow());

    public static Material Painted(Texture texture) => Known.GetValue(texture, MaterialOf);

    private static Material MaterialOf(Texture texture)
    {
        var material = new Material { Shader = "figure" };
        material.Values.Set("Texture", texture);
        return material;
    }

    private static Texture MakeGlow()
    {
        const int steps = 32;
        var texture = new Texture(steps, 1);
        var pixels = new byte[steps * 4];
        for (var i = 0; i < steps; i++)
        {
            pixels.AsSpan(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = (byte)(Math.Clamp(((i + 0.5f) / steps - 0.1f) / 0.8f, 0, 1) * 255);
        }
        texture.Write(pixels);
        return texture;
    }
}
