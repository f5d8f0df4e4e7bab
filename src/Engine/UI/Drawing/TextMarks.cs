using System.Globalization;

namespace Engine.UI;

/// The format that tags in angle brackets set for the letters after them.
internal readonly record struct TextMark(float Size, bool IsBold, bool IsSlanted, bool IsStruck, Color? Color, float Alpha, string? Link)
{
    public static TextMark Plain(float size) => new(size, false, false, false, null, 1, null);
}

/// Reads the tags b, i, s, color=#RRGGBBAA, alpha=#AA, size=48px, size=55% and link=name. Any other bracket is plain text.
internal sealed class TextMarks(float size)
{
    private readonly List<(string Tag, TextMark Before)> _open = [];

    public TextMark Now { get; private set; } = TextMark.Plain(size);

    /// Reads the tag at the start. Returns its length, or 0 when there is none.
    public int Read(ReadOnlySpan<char> text)
    {
        var end = text.IndexOf('>');
        if (end < 2 || text[0] != '<')
            return 0;
        var body = text[1..end];
        if (body[0] == '/')
            return Close(body[1..]) ? end + 1 : 0;

        var equals = body.IndexOf('=');
        var name = equals < 0 ? body : body[..equals];
        var value = equals < 0 ? default : body[(equals + 1)..].Trim('"');
        var next = name switch
        {
            "b" => Now with { IsBold = true },
            "i" => Now with { IsSlanted = true },
            "s" => Now with { IsStruck = true },
            "link" => Now with { Link = value.ToString() },
            "color" when TryColor(value, out var color) => Now with { Color = color },
            "alpha"
                when value.Length == 3
                    && byte.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var alpha) => Now with
            {
                Alpha = alpha / 255f,
            },
            "size" when TrySize(value, out var height) => Now with { Size = height },
            _ => (TextMark?)null,
        };
        if (next is not { } mark)
            return 0;
        _open.Add((name.ToString(), Now));
        Now = mark;
        return end + 1;
    }

    private bool Close(ReadOnlySpan<char> name)
    {
        for (var i = _open.Count - 1; i >= 0; i--)
        {
            if (!name.SequenceEqual(_open[i].Tag))
                continue;
            Now = _open[i].Before;
            _open.RemoveRange(i, _open.Count - i);
            return true;
        }
        return false;
    }

    private static bool TryColor(ReadOnlySpan<char> value, out Color color)
    {
        color = default;
        if (
            value.Length is not (7 or 9)
            || value[0] != '#'
            || !uint.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out _)
        )
            return false;
        color = Color.Hex(value.ToString());
        return true;
    }

    private bool TrySize(ReadOnlySpan<char> value, out float height)
    {
        var isShare = value.EndsWith("%");
        var number = value.TrimEnd('%');
        if (number.EndsWith("px"))
            number = number[..^2];
        if (!float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out height) || height <= 0)
            return false;
        if (isShare)
            height *= size / 100;
        return true;
    }
}
