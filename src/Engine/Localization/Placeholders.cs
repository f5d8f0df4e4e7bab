using System.Text;

namespace Engine.Localization;

/// The placeholders in a text that are filled while playing: {[Name]}, {0}, and {0:coin|coins} for a word that depends on a number.
internal static class Placeholders
{
    public static string Fill(string text, ReadOnlySpan<(string Name, string Value)> parameters, string language)
    {
        if (parameters.Length == 0 || !text.Contains('{'))
            return text;
        var result = new StringBuilder();
        for (var at = 0; at < text.Length; )
        {
            var (start, end) = Next(text, at);
            result.Append(text, at, start - at);
            if (start < end)
                result.Append(Value(text[(start + 1)..(end - 1)], parameters, language) ?? text[start..end]);
            at = end;
        }
        return result.ToString();
    }

    /// The names of the parameters in a text.
    public static HashSet<string> NamesIn(string text)
    {
        var names = new HashSet<string>();
        for (var at = 0; at < text.Length; )
        {
            var (start, end) = Next(text, at);
            if (start < end)
                names.Add(Split(text[(start + 1)..(end - 1)]).Name);
            at = end;
        }
        return names;
    }

    /// The next pair of braces from here on; the end of the text when there is none.
    private static (int Start, int End) Next(string text, int from)
    {
        var start = text.IndexOf('{', from);
        var end = start < 0 ? -1 : text.IndexOf('}', start);
        return end < 0 ? (text.Length, text.Length) : (start, end + 1);
    }

    private static (string Name, string? Forms) Split(string inner)
    {
        var colon = inner.IndexOf(':');
        return colon < 0 ? (inner.Trim('[', ']'), null) : (inner[..colon].Trim('[', ']'), inner[(colon + 1)..]);
    }

    private static string? Value(string inner, ReadOnlySpan<(string Name, string Value)> parameters, string language)
    {
        var (name, forms) = Split(inner);
        string? value = null;
        foreach (var parameter in parameters)
            if (parameter.Name == name)
                value = parameter.Value;
        if (value is null && int.TryParse(name, out var index) && index >= 0 && index < parameters.Length)
            value = parameters[index].Value;
        return value is null || forms is null ? value : Numbers.Choose(forms.Split('|'), value, language);
    }
}
