/*
 * Builds a row of text in a pooled builder by adding cells one after another, each brought to its
 * width. A cell's value is first written in full at the end of the builder, and only then is its
 * length corrected in place. Vectors and other formattable values are written with the invariant
 * culture, so the machine's settings do not change their numbers.
 */
using System.Globalization;
using System.Text;

namespace DefaultUtils;

/// Rows of cells with fixed widths, for logs.
public static class TableStringExtensions
{
    private const string VectorFormat = "0.###";

    public static string Row(ReadOnlySpan<(int Width, object? Value)> widths, string separator)
    {
        // An estimate that counts one separator more than is written; negative widths add nothing.
        var capacity = separator.Length * widths.Length;
        foreach (var (width, _) in widths)
            capacity += Math.Max(width, 0);

        var builder = StringBuilderPool.Get(capacity);
        try
        {
            for (var i = 0; i < widths.Length; i++)
            {
                if (i > 0)
                    builder.Append(separator);
                builder.AppendCell(widths[i].Value, widths[i].Width);
            }
            return builder.ToString();
        }
        finally
        {
            // Runs after `ToString` has made its copy, and also when formatting a value throws.
            StringBuilderPool.Release(builder);
        }
    }

    /// Adds a cell that is always as wide as asked: filled up with blanks or cut.
    public static StringBuilder AppendCell(
        this StringBuilder sb,
        object? value,
        int width,
        CellAlign align = CellAlign.Left,
        string? format = null
    )
    {
        ArgumentNullException.ThrowIfNull(sb);
        if (width <= 0)
            return sb;

        var start = sb.Length;
        AppendValue(sb, value, format);
        var missing = width - (sb.Length - start);
        if (missing > 0)
            return align == CellAlign.Right ? sb.Insert(start, " ", missing) : sb.Append(' ', missing);
        // Here `missing` is zero or negative. With width 3, "12345" gives -2: left alignment keeps
        // "123", while right alignment cuts at the front and keeps "345".
        return align == CellAlign.Right ? sb.Remove(start, -missing) : sb.Remove(start + width, -missing);
    }

    public static StringBuilder AppendVector2(this StringBuilder sb, Vector2 v, string? format = null) =>
        sb.Append('(').AppendNumber(v.X, format).Append(',').AppendNumber(v.Y, format).Append(')');

    public static StringBuilder AppendVector3(this StringBuilder sb, Vector3 v, string? format = null) =>
        sb.Append('(').AppendNumber(v.X, format).Append(',').AppendNumber(v.Y, format).Append(',').AppendNumber(v.Z, format).Append(')');

    private static StringBuilder AppendNumber(this StringBuilder sb, float number, string? format) =>
        sb.Append(number.ToString(string.IsNullOrEmpty(format) ? VectorFormat : format, CultureInfo.InvariantCulture));

    /// <summary>
    /// The vectors stand before `IFormattable` so that they get the short default format whether or
    /// not their types implement it.
    /// </summary>
    private static StringBuilder AppendValue(StringBuilder sb, object? value, string? format) =>
        value switch
        {
            Vector2 vector => sb.AppendVector2(vector, format),
            Vector3 vector => sb.AppendVector3(vector, format),
            IFormattable number => sb.Append(number.ToString(format, CultureInfo.InvariantCulture)),
            _ => sb.Append(value),
        };
}
