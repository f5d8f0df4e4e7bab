namespace Art.City;

/// Draws flat shapes on a wall, one in front of the other. All sizes are shares of the picture's width; y runs down from its upper edge.
public sealed class MuralBrush(MeshBuilder mesh, Frame sheet, float width, float height)
{
    const float Layer = 0.009f; // metres

    public float Height => height;

    public void Ground(string ground, string edge)
    {
        Shape(edge, 0, new(-0.5f, -height), new(-0.5f, 0), new(0.5f, 0), new(0.5f, -height));
        Shape(ground, 1, new(-0.485f, -height + 0.015f), new(-0.485f, -0.015f), new(0.485f, -0.015f), new(0.485f, -height + 0.015f));
    }

    /// The corners may run in either direction, but must not turn inwards. Shapes are cut off at the picture's edge.
    public void Shape(string ink, byte layer, params Vector2[] corners)
    {
        var area = 0f;
        for (var i = 0; i < corners.Length; i++)
        {
            var next = corners[(i + 1) % corners.Length];
            area += corners[i].X * next.Y - next.X * corners[i].Y;
        }
        if (area > 0)
            Array.Reverse(corners);
        Vector2[] metres = [.. corners.Select(p => new Vector2(Math.Clamp(p.X, -0.5f, 0.5f), Math.Clamp(p.Y, -height, 0)) * width)];
        mesh.At = sheet;
        mesh.Floor(metres, layer * Layer, Paint.Hex(ink).On((byte)(layer + 1)));
    }

    public void Disc(float x, float y, float radius, string ink, byte layer, int corners = 24) =>
        Shape(ink, layer, Outline.Circle(new(x, y), radius, mesh.IsPlain ? Math.Min(corners, 8) : corners));

    public void Ray(Vector2 from, float turn, float half, string ink, byte layer)
    {
        var left = MathF.SinCos(turn - half);
        var right = MathF.SinCos(turn + half);
        Shape(ink, layer, from, from + new Vector2(left.Sin, left.Cos) * 0.8f, from + new Vector2(right.Sin, right.Cos) * 0.8f);
    }

    public void Write(string text, float x, float y, float size, string ink, byte layer)
    {
        Script.Paint(mesh, sheet.Move(x * width, layer * Layer, y * width), text, size * width, Paint.Hex(ink).On(layer), 0.13f);
        mesh.At = sheet;
    }
}
