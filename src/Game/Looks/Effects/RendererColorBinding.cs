/*
 * Reads chosen colours from one material slot of a renderer and writes them, tinted or plain, as
 * overrides of that slot. The array from Read runs parallel to Properties, and Write relies on
 * that order, so it belongs to the binding that read it.
 */
namespace Korrin.Visuals;

/// Which colours of a renderer's material take the tint. The material itself stays as it is.
public sealed record RendererColorBinding
{
    private const string MainColor = "Color";

    public Renderer? Renderer { get; init; }
    public int MaterialIndex { get; init; }
    public IReadOnlyList<string> Properties { get; init; } = [MainColor];

    public static IEnumerable<RendererColorBinding> AllOf(Renderer renderer) =>
        Enumerable
            .Range(0, renderer.Materials.Count)
            .Select(index => new RendererColorBinding { Renderer = renderer, MaterialIndex = index });

    /// <summary>
    /// Without a renderer or such a slot the array is empty, and Write then has nothing to loop
    /// over.
    /// </summary>
    internal Color[] Read() =>
        Renderer is null || MaterialIndex >= Renderer.Materials.Count
            ? []
            : [.. Properties.Select(name => ColorOf(Renderer.Materials[MaterialIndex], name))];

    /// <summary>
    /// A property that the material lacks counts as white.
    /// </summary>
    private static Color ColorOf(Material material, string name) =>
        material.Values.Has(name) ? material.Values.GetColor(name) : Color.White;

    /// <summary>
    /// Tints start from the authored colours each time, so they don't pile up; a null tint puts
    /// those colours back.
    /// </summary>
    internal void Write(Color[] authored, Color? tint)
    {
        if (!Renderer.IsAlive)
            return;
        for (var i = 0; i < authored.Length; i++)
            Renderer
                .OverridesOf(MaterialIndex)
                .Set(Properties[i], tint is { } color ? EffectColorBinder.TintColor(authored[i], color) : authored[i]);
    }
}
