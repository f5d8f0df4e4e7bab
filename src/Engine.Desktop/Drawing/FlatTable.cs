namespace Engine.Desktop.Drawing;

/// Sparks, trails, bands and signs of a picture. The farthest are drawn first.
internal sealed unsafe class FlatTable(ShaderSet shaders, TextureStore textures)
{
    private const int MostFours = 16384; // an index has two bytes

    private static readonly NameId Color = "Color";
    private static readonly NameId Style = "Form";
    private static readonly NameId Soft = "Softness";
    private static readonly NameId Bright = "Brightness";
    private static readonly NameId Lit = "Lit";
    private static readonly NameId Picture = "Texture";

    private readonly uint _corners = Gl.New(Gl.GenBuffers);
    private readonly uint _triangles = Gl.New(Gl.GenBuffers);
    private readonly uint _array = Gl.New(Gl.GenVertexArrays);
    private readonly List<(float Distance, FlatShape Shape)> _sorted = [];
    private bool _isReady;

    public void Prepare(DrawFrame frame)
    {
        if (frame.Flats.Count == 0)
            return;
        if (!_isReady)
            Describe();
        Gl.BindBuffer(GlName.ArrayBuffer, _corners);
        fixed (FlatCorner* first = frame.Flats.All)
            Gl.BufferData(GlName.ArrayBuffer, frame.Flats.Count * FlatCorner.Size, first, GlName.StreamDraw);
    }

    public void Draw(
        DrawFrame frame,
        in DrawView view,
        ItemTable items,
        string definitions,
        int height,
        Action<ShaderProgram> tell,
        DrawCount count
    )
    {
        _sorted.Clear();
        foreach (var shape in frame.Shapes)
            if (view.Sees.Contains(shape.Layer) && !items.TakesAlong(shape, new(view.Eye, view.InSight)))
                _sorted.Add((Vector3.DistanceSquared(shape.Middle, view.Eye), shape));
        if (_sorted.Count == 0)
            return;
        _sorted.Sort(static (one, other) => other.Distance.CompareTo(one.Distance));

        var shader = shaders.Get("flat.vert", "flat.frag", definitions);
        shader.Use();
        tell(shader);
        shader.Set("Right", view.Right);
        shader.Set("Up", view.Up);
        shader.Set("PixelReach", 1 / (view.Projection.M22 * height));
        Gl.Disable(GlName.CullFace);
        Gl.BindVertexArray(_array);
        foreach (var (_, shape) in _sorted)
        {
            Tell(shader, shape);
            DriverQueue.Change();
            for (var first = 0; first < shape.Count; first += MostFours * 4)
            {
                var fours = Math.Min(shape.Count - first, MostFours * 4) / 4;
                Gl.DrawElementsBaseVertex(GlName.Triangles, fours * 6, GlName.Short, 0, shape.First + first);
                count.Add(fours * 2);
            }
        }
        Gl.Enable(GlName.CullFace);
    }

    private void Tell(ShaderProgram shader, in FlatShape shape)
    {
        var values = shape.Material.Values;
        var own = shape.Overrides;
        var color = Find(Color) is { } c ? c : Vector4.One;
        var form = Find(Style)?.X ?? 0;
        shader.Set("Tint", color);
        shader.Set("Style", new Vector4(form, Find(Soft)?.X ?? 0.25f, Find(Bright)?.X ?? 1, Find(Lit)?.X ?? 0));
        var picture = shape.Texture ?? own?.GetTexture(Picture) ?? values.GetTexture(Picture);
        shader.SetTexture("Paint", 14, picture is null ? textures.White : textures.Find(picture));
        Gl.BlendFunc(GlName.SourceAlpha, shape.Material.Shader == "glow" ? GlName.One : GlName.OneMinusSourceAlpha);

        Vector4? Find(NameId name) =>
            own is not null && own.Has(name) ? own.GetVector(name)
            : values.Has(name) ? values.GetVector(name)
            : null;
    }

    private void Describe()
    {
        _isReady = true;
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(GlName.ArrayBuffer, _corners);
        Gl.BindBuffer(GlName.ElementBuffer, _triangles);
        var triangles = new ushort[MostFours * 6];
        for (var i = 0; i < MostFours; i++)
        for (var j = 0; j < 6; j++)
            triangles[i * 6 + j] = (ushort)(
                i * 4
                + (
                    j switch
                    {
                        0 or 3 => 0,
                        1 => 1,
                        2 or 4 => 2,
                        _ => 3,
                    }
                )
            );
        fixed (ushort* first = triangles)
            Gl.BufferData(GlName.ElementBuffer, triangles.Length * sizeof(ushort), first, GlName.StaticDraw);
        var at = 0;
        foreach (var (slot, parts) in ((uint, int)[])[(0, 3), (1, 3), (2, 2), (3, 2), (4, 4)])
        {
            Gl.VertexAttribPointer(slot, parts, GlName.Float, 0, FlatCorner.Size, at);
            Gl.EnableVertexAttribArray(slot);
            at += parts * sizeof(float);
        }
    }
}
