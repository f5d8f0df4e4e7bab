using System.Text;

namespace DefaultUtils;

public static class ColorUtil
{
    private const ulong HashStart = 1469598103934665603;
    private const ulong HashFactor = 1099511628211;

    /// A colour for a text: always the same one, whatever the text's case and the blanks around it.
    public static Color GetColor(string? input, float minS, float maxS, float minV, float maxV, float alpha)
    {
        if (string.IsNullOrEmpty(input))
            return new(0.5f, 0.5f, 0.5f, alpha);

        var hash = HashStart;
        foreach (var letter in input.Trim().ToLowerInvariant().Normalize(NormalizationForm.FormC))
            hash = (hash ^ letter) * HashFactor;

        var hue = (uint)hash / 4294967296f;
        var saturation = minS + (maxS - minS) * ((hash >> 32 & 0xffff) / 65535f);
        var value = minV + (maxV - minV) * ((hash >> 48) / 65535f);
        return Color.Hsv(hue, saturation, value) with { A = alpha };
    }
}
