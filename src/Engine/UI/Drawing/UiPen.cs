namespace Engine.UI;

/// Draws quads of the interface. Units of the canvas, y up, around the pivot of the graphic that draws.
public sealed class UiPen
{
    private const float WidestNib = FieldCell.Margin - 0.15f; // within the margin with its soft edge

    /// Heavier letters are a little wider and have larger gaps.
    private const float WideningPerWeight = 0.12f;
    private const float GapPerWeight = 1.4f;

    /// The size in units of the canvas above which letters are drawn from their finer field.
    private const float LargeSize = 160;
    private const int Large = 4096; // corners

    private UiVertex[] _corners = [];
    private int _count;

    /// The textures that quads show, each with the first corner that uses it.
    private readonly List<(int First, Texture Texture)> _textures = [];

    /// Pixels per unit, for edges that are one pixel wide.
    public float Density { get; internal set; } = 1;

    public Font? Font { get; internal set; }

    public ReadOnlySpan<UiVertex> Corners => _corners.AsSpan(0, _count);
    internal List<(int First, Texture Texture)> Textures => _textures;

    public void Clear()
    {
        _count = 0;
        _textures.Clear();
    }

    /// Releases a large drawing that is not visible. Small ones are kept, because they are often shown again.
    internal bool Forget()
    {
        if (_corners.Length < Large)
            return false;
        Clear();
        _corners = [];
        return true;
    }

    public void Shape(in UiShape shape)
    {
        var form = new Vector4((float)UiKind.Shape, shape.Radius, shape.Outline, shape.Slant);
        var more = new Vector4(shape.Sweep.Min, shape.Sweep.Max, shape.Soft, 0);
        Slanted(shape.Area, shape.Soft + 1, form, more, shape.Fill, shape.Foot ?? shape.Fill, shape.OutlineColor);
    }

    public void Disc(Vector2 centre, float radius, Color fill) =>
        Shape(new UiShape(Rect.Around(centre, new(radius * 2)), fill) { Radius = radius });

    /// Draws a part of a ring. `from` and `to` are shares of a turn, clockwise from the top.
    public void Ring(Vector2 centre, float radius, float width, Color color, float from = 0, float to = 1) =>
        Shape(
            new UiShape(Rect.Around(centre, new(radius * 2)), color with { A = 0 })
            {
                Radius = radius,
                Outline = width,
                OutlineColor = color,
                Sweep = new(from, to),
            }
        );

    /// Draws printer's dots that grow along a direction. Their sizes are shares of the distance between dots.
    public void Dots(in UiShape mask, float distance, Vector2 direction, float firstSize, float lastSize)
    {
        var form = new Vector4((float)UiKind.Dots, mask.Radius, distance, mask.Slant);
        Slanted(mask.Area, 1, form, new(direction, firstSize, lastSize), mask.Fill, mask.Foot ?? mask.Fill, default);
    }

    public void Stripes(in UiShape mask, float distance)
    {
        var form = new Vector4((float)UiKind.Stripes, mask.Radius, distance, mask.Slant);
        Slanted(mask.Area, 1, form, default, mask.Fill, mask.Foot ?? mask.Fill, default);
    }

    /// Draws a picture. The part is a rectangle of the texture from 0 to 1, y up.
    public void Picture(Texture texture, in UiShape mask, Rect part)
    {
        Use(texture);
        var form = new Vector4((float)UiKind.Picture, mask.Radius, 1 - mask.Sweep.Max, mask.Slant);
        Slanted(mask.Area, 1, form, new(part.Min, part.Max.X, part.Max.Y), mask.Fill, mask.Foot ?? mask.Fill, default);
    }

    /// Draws a frame: a picture whose edges keep their size while its middle is stretched. `border` and `edge` are the widths of the left,
    /// bottom, right and top edge: `border` on the area in units, `edge` in the part from 0 to 1.
    public void Frame(Texture texture, in UiShape mask, Rect part, Vector4 border, Vector4 edge)
    {
        Use(texture);
        var min = mask.Area.Min;
        var max = mask.Area.Max;
        // In a frame that is smaller than its edges, the edges shrink.
        var x = MathF.Min(1, mask.Area.Size.X / MathF.Max(border.X + border.Z, 1e-3f));
        var y = MathF.Min(1, mask.Area.Size.Y / MathF.Max(border.Y + border.W, 1e-3f));
        ReadOnlySpan<float> columns = [min.X, min.X + border.X * x, max.X - border.Z * x, max.X];
        ReadOnlySpan<float> rows = [min.Y, min.Y + border.Y * y, max.Y - border.W * y, max.Y];
        ReadOnlySpan<float> across = [part.Min.X, part.Min.X + edge.X, part.Max.X - edge.Z, part.Max.X];
        ReadOnlySpan<float> upwards = [part.Min.Y, part.Min.Y + edge.Y, part.Max.Y - edge.W, part.Max.Y];
        var middle = mask.Area.Center.Y;
        var slant = mask.Slant;
        var height = MathF.Max(mask.Area.Size.Y, 1e-3f);
        var top = mask.Fill;
        var foot = mask.Foot ?? mask.Fill;
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 3; column++)
        {
            if (columns[column + 1] <= columns[column] || rows[row + 1] <= rows[row])
                continue;
            Quad(
                Corner(columns[column], rows[row], across[column], upwards[row]),
                Corner(columns[column + 1], rows[row], across[column + 1], upwards[row]),
                Corner(columns[column + 1], rows[row + 1], across[column + 1], upwards[row + 1]),
                Corner(columns[column], rows[row + 1], across[column], upwards[row + 1])
            );
        }

        UiVertex Corner(float atX, float atY, float u, float v) =>
            new()
            {
                Position = new(atX + (atY - middle) * slant, atY),
                Place = new(u, v, 1, 0),
                Form = new((float)UiKind.Mesh, 0, 0, 0),
                Fill = Color.Blend(foot, top, (atY - min.Y) / height).Packed,
            };
    }

    /// Draws a triangle, with or without a texture. Grey removes the texture's colours.
    public void Triangle(
        Vector2 a,
        Vector2 b,
        Vector2 c,
        Color color,
        Texture? texture = null,
        Vector2 uvA = default,
        Vector2 uvB = default,
        Vector2 uvC = default,
        float grey = 0
    )
    {
        if (texture is null)
        {
            Quad(Covered(a, 1, color), Covered(b, 1, color), Covered(c, 1, color), Covered(c, 1, color));
            return;
        }
        Use(texture);
        Quad(Corner(a, uvA), Corner(b, uvB), Corner(c, uvC), Corner(c, uvC));

        UiVertex Corner(Vector2 at, Vector2 uv) =>
            new()
            {
                Position = at,
                Place = new(uv, 1, 0),
                Form = new((float)UiKind.Mesh, grey, 0, 0),
                Fill = color.Packed,
            };
    }

    /// Draws a smooth line through the points. The widths are full widths and blend from first to last.
    public void Line(ReadOnlySpan<Vector2> points, float firstWidth, float lastWidth, Color color)
    {
        var fill = color.Packed;
        for (var i = 1; i < points.Length; i++)
        {
            var a = points[i - 1];
            var b = points[i];
            var sideA = Side(points, i - 1);
            var sideB = Side(points, i);
            var halfA = float.Lerp(firstWidth, lastWidth, (i - 1f) / (points.Length - 1)) / 2;
            var halfB = float.Lerp(firstWidth, lastWidth, (float)i / (points.Length - 1)) / 2;
            Quad(Corner(a, sideA, halfA, 1), Corner(a, sideA, halfA, -1), Corner(b, sideB, halfB, -1), Corner(b, sideB, halfB, 1));
        }

        UiVertex Corner(Vector2 at, Vector2 side, float half, float sign) =>
            new()
            {
                Position = at + side * sign * (half + 1),
                Place = new(sign * (half + 1), half, 0, 0),
                Form = new((float)UiKind.Line, 0, 0, 0),
                Fill = fill,
            };
    }

    /// Draws a polygon whose corners are all visible from its middle.
    public void Polygon(ReadOnlySpan<Vector2> corners, Color fill)
    {
        var middle = Vector2.Zero;
        foreach (var corner in corners)
            middle += corner / corners.Length;

        for (var i = 0; i < corners.Length; i++)
        {
            var next = (i + 1) % corners.Length;
            var a = corners[i];
            var b = corners[next];
            var edgeA = Outward(corners, i, middle) / (2 * Density);
            var edgeB = Outward(corners, next, middle) / (2 * Density);
            Quad(Covered(middle, 1, fill), Covered(a - edgeA, 1, fill), Covered(b - edgeB, 1, fill), Covered(middle, 1, fill));
            Quad(Covered(a - edgeA, 1, fill), Covered(a + edgeA, 0, fill), Covered(b + edgeB, 0, fill), Covered(b - edgeB, 1, fill));
        }
    }

    /// Draws a comic burst. Every other point is shorter, for a more irregular look.
    public void Star(Vector2 centre, float radius, float innerRadius, int points, Color fill, float turn = 0)
    {
        Span<Vector2> corners = stackalloc Vector2[points * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            var reach =
                i % 2 == 1 ? innerRadius
                : i % 4 == 0 ? radius
                : radius * 0.76f;
            var (sin, cos) = MathF.SinCos(float.Radians(turn) + i * MathF.PI / points);
            corners[i] = centre + new Vector2(sin, cos) * reach;
        }
        Polygon(corners, fill);
    }

    /// Draws a flat ray of light that fades towards its end.
    public void Beam(Vector2 from, Vector2 to, float firstWidth, float lastWidth, Color color)
    {
        var along = (to - from).Normalized;
        var side = new Vector2(-along.Y, along.X);
        for (var sign = -1; sign <= 1; sign += 2)
        {
            var near = from + side * sign * firstWidth / 2;
            var far = to + side * sign * lastWidth / 2;
            Quad(Covered(from, 1, color), Covered(near, 1, color), Covered(far, 0, color), Covered(to, 0, color));
            Quad(
                Covered(near, 1, color),
                Covered(near + side * sign, 0, color),
                Covered(far + side * sign, 0, color),
                Covered(far, 0, color)
            );
        }
    }

    /// Draws an icon into a square: first its areas, shifted a little like a misprint, then its lines.
    public void Icon(string name, Vector2 centre, float size, Color line, Color? area = null, float nib = 0.8f, float misprint = 0)
    {
        if (Font?.Icon(name) is not { } icon)
            return;
        var unit = size / FontIcon.Grid;
        var origin = centre - new Vector2(size / 2);
        if (icon.Areas is { } areas && area is { } ink)
            Field(areas, origin + new Vector2(misprint, -misprint) * unit, new(unit), 0, 0, ink, ink, size);
        Field(icon.Lines, origin, new(unit), 0, nib, line, line, size);
    }

    /// Draws one line with its baseline at the position. Returns its width.
    public float Text(ReadOnlySpan<char> text, Vector2 position, TextLook look, TextAlign align = TextAlign.Left)
    {
        if (Font is null)
            return 0;
        var width = Measure(text, look);
        var x =
            position.X
            - width
                * align switch
                {
                    TextAlign.Left => 0,
                    TextAlign.Center => 0.5f,
                    _ => 1,
                };
        // The baseline is aligned to whole pixels, where horizontal lines are crisp.
        var origin = new Vector2(x, (MathF.Round(position.Y * Density) + 0.5f) / Density);
        if (look.ShadowColor.A > 0)
            Letters(text, origin + look.Shadow, look, look.ShadowColor, look.ShadowColor, look.Outline);
        if (look.Outline > 0)
            Letters(text, origin, look, look.OutlineColor, look.OutlineColor, look.Outline);
        Letters(text, origin, look, look.Color, look.Foot ?? look.Color, 0);
        return width;
    }

    public float Measure(ReadOnlySpan<char> text, TextLook look) => Font is null ? 0 : Measure(Font, text, look);

    /// The width of a line.
    public static float Measure(Font font, ReadOnlySpan<char> text, TextLook look)
    {
        var line = new LineWalker(font, ExtraGap(look));
        foreach (var letter in text)
            line.Next(letter, out _);
        return line.Width * UnitOf(look) * Widening(look);
    }

    private void Letters(ReadOnlySpan<char> text, Vector2 origin, TextLook look, Color top, Color foot, float outline)
    {
        var unit = UnitOf(look);
        var wide = Widening(look);
        var line = new LineWalker(Font!, ExtraGap(look));
        foreach (var letter in text)
        {
            if (!line.Next(letter, out var shown))
                continue;
            var cell = look.Size > LargeSize && shown.LargeCell is { } large ? large : shown.Cell;
            Field(
                cell,
                origin + new Vector2(line.Start * unit * wide, 0),
                new(unit * wide, unit),
                look.Slant,
                look.Weight + outline / unit,
                top,
                foot,
                Font.CapHeight * unit
            );
        }
    }

    /// Draws one letter of a longer text. `origin` is on the baseline.
    internal void Letter(in FontLetter letter, Vector2 origin, float size, float weight, float slant, Color top, Color foot, float outline)
    {
        var unit = size / Font.UnitsPerEm;
        var cell = size > LargeSize && letter.LargeCell is { } large ? large : letter.Cell;
        Field(cell, origin, new(unit * Widening(weight), unit), slant, weight + outline / unit, top, foot, Font.CapHeight * unit);
    }

    private static float UnitOf(TextLook look) => look.Size / Font.UnitsPerEm;

    private static float Widening(TextLook look) => Widening(look.Weight);

    internal static float Widening(float weight) => 1 + (weight - TextLook.Regular) * WideningPerWeight;

    private static float ExtraGap(TextLook look) => ExtraGap(look.Weight, look.Tracking);

    internal static float ExtraGap(float weight, float tracking) => (weight - TextLook.Regular) * GapPerWeight + tracking * Font.UnitsPerEm;

    private void Field(in FieldCell cell, Vector2 origin, Vector2 scale, float slant, float nib, Color top, Color foot, float height)
    {
        var min = cell.Min * scale;
        var max = (cell.Min + cell.Size) * scale;
        var textureMax = cell.TextureMin + cell.TextureSize;
        var form = new Vector4((float)UiKind.Letter, MathF.Min(nib, WidestNib), cell.TexelsPerUnit, 0);
        var (low, high) =
            top == foot
                ? (top.Packed, top.Packed)
                : (Color.Blend(foot, top, min.Y / height).Packed, Color.Blend(foot, top, max.Y / height).Packed);
        Quad(
            Corner(min.X, min.Y, cell.TextureMin.X, cell.TextureMin.Y, low),
            Corner(max.X, min.Y, textureMax.X, cell.TextureMin.Y, low),
            Corner(max.X, max.Y, textureMax.X, textureMax.Y, high),
            Corner(min.X, max.Y, cell.TextureMin.X, textureMax.Y, high)
        );

        UiVertex Corner(float x, float y, float u, float v, uint fill) =>
            new()
            {
                Position = origin + new Vector2(x + y * slant, y),
                Place = new(u, v, 0, 0),
                Form = form,
                Fill = fill,
            };
    }

    private void Slanted(Rect area, float margin, Vector4 form, Vector4 more, Color top, Color foot, Color line)
    {
        var centre = area.Center;
        var half = area.Size / 2;
        if (half.X <= 0 || half.Y <= 0)
            return;
        var reach = half + new Vector2(margin + MathF.Abs(form.W) * margin, margin);
        var high = top.Packed;
        var low = foot.Packed;
        var edge = line.Packed;
        Quad(Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1));

        UiVertex Corner(float x, float y)
        {
            var offset = new Vector2(x * reach.X + y * reach.Y * form.W, y * reach.Y);
            return new()
            {
                Position = centre + offset,
                Place = new(offset, half.X, half.Y),
                Form = form,
                More = more,
                Fill = y > 0 ? high : low,
                Line = edge,
            };
        }
    }

    private void Use(Texture texture)
    {
        if (_textures.Count == 0 || _textures[^1].Texture != texture)
            _textures.Add((_count, texture));
    }

    private void Quad(in UiVertex a, in UiVertex b, in UiVertex c, in UiVertex d)
    {
        if (_count + 4 > _corners.Length)
            Array.Resize(ref _corners, Math.Max(_corners.Length * 2, 4));
        _corners[_count++] = a;
        _corners[_count++] = b;
        _corners[_count++] = c;
        _corners[_count++] = d;
    }

    private static UiVertex Covered(Vector2 at, float cover, Color fill) =>
        new()
        {
            Position = at,
            Place = new(cover, 0, 0, 0),
            Form = new((float)UiKind.Polygon, 0, 0, 0),
            Fill = fill.Packed,
        };

    private static Vector2 Side(ReadOnlySpan<Vector2> points, int index)
    {
        var along = (points[Math.Min(index + 1, points.Length - 1)] - points[Math.Max(index - 1, 0)]).Normalized;
        if (along == Vector2.Zero && index > 0)
            along = (points[index] - points[index - 1]).Normalized; // the line turns back on itself
        return new(-along.Y, along.X);
    }

    /// The direction that moves a corner outwards by one pixel from both of its edges.
    private static Vector2 Outward(ReadOnlySpan<Vector2> corners, int index, Vector2 middle)
    {
        var corner = corners[index];
        var before = Normal(corners[(index + corners.Length - 1) % corners.Length], corner, middle);
        var after = Normal(corner, corners[(index + 1) % corners.Length], middle);
        return (before + after) / MathF.Max(1 + Vector2.Dot(before, after), 0.3f);
    }

    private static Vector2 Normal(Vector2 a, Vector2 b, Vector2 middle)
    {
        var normal = new Vector2(b.Y - a.Y, a.X - b.X);
        var length = normal.Length();
        return length < 1e-3f ? Vector2.Zero : normal / length * (Vector2.Dot(normal, a - middle) < 0 ? -1 : 1);
    }
}
