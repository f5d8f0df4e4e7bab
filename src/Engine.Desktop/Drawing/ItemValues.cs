namespace Engine.Desktop.Drawing;

/// Reads the values that materials and renderers may set, under all names that are in use for them.
internal static class ItemValues
{
    private enum Meaning
    {
        None,
        Color,
        Opacity,
        Glow,
        Gloss,
        Gray,
        Dissolve,
        Outline,
        Rim,
        Texture,
    }

    private static readonly Dictionary<NameId, Meaning> Names = new()
    {
        ["Color"] = Meaning.Color,
        ["_Color"] = Meaning.Color,
        ["_BaseColor"] = Meaning.Color,
        ["_MainColor"] = Meaning.Color,
        ["_TintColor"] = Meaning.Color,
        ["Opacity"] = Meaning.Opacity,
        ["_Opacity"] = Meaning.Opacity,
        ["_Alpha"] = Meaning.Opacity,
        ["_EffectVisibility"] = Meaning.Opacity,
        ["Glow"] = Meaning.Glow,
        ["_Emissive"] = Meaning.Glow,
        ["_EmissionColor"] = Meaning.Glow,
        ["Gloss"] = Meaning.Gloss,
        ["_Metallic"] = Meaning.Gloss,
        ["_Smoothness"] = Meaning.Gloss,
        ["Gray"] = Meaning.Gray,
        ["_Grayscale"] = Meaning.Gray,
        ["Dissolve"] = Meaning.Dissolve,
        ["_Dissolve"] = Meaning.Dissolve,
        ["_DissolveValue"] = Meaning.Dissolve,
        ["_BurnProgress"] = Meaning.Dissolve,
        ["Outline"] = Meaning.Outline,
        ["Rim"] = Meaning.Rim,
        ["Texture"] = Meaning.Texture,
        ["_MainTex"] = Meaning.Texture,
        ["_BaseMap"] = Meaning.Texture,
    };

    /// The row of an item. The renderer's own values override the material's.
    public static ItemRow Of(Material material, ShaderValues? overrides)
    {
        var row = new ItemRow
        {
            Color = Vector4.One,
            Opacity = 1,
            Outline = 1,
        };
        Take(material.Values, ref row);
        if (overrides is not null)
            Take(overrides, ref row);
        return row;
    }

    private static void Take(ShaderValues values, ref ItemRow row)
    {
        foreach (ref readonly var value in values.All)
        {
            var number = value.Number;
            switch (Names.GetValueOrDefault(value.Name))
            {
                case Meaning.Color:
                    row.Color = number;
                    break;
                case Meaning.Opacity:
                    row.Opacity = number.X;
                    break;
                case Meaning.Glow:
                    row.Glow = new(number.X, number.Y, number.Z);
                    break;
                case Meaning.Gloss:
                    row.Gloss = number.X;
                    break;
                case Meaning.Gray:
                    row.Gray = number.X;
                    break;
                case Meaning.Dissolve:
                    row.Dissolve = number.X;
                    break;
                case Meaning.Outline:
                    row.Outline = number.X;
                    break;
                case Meaning.Rim:
                    row.Rim = number.X;
                    break;
                case Meaning.Texture:
                    row.Texture = value.Texture;
                    break;
            }
        }
    }
}
