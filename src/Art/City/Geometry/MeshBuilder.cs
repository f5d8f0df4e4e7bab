namespace Art.City;

/// Collects triangles. Front faces run clockwise, seen from outside. Parts thinner than the grain, in metres, are left out, and round
/// things get fewer sides. So the same plan gives near and distant shapes.
public sealed partial class MeshBuilder
{
    /// A grain that leaves out everything.
    public const float Nothing = float.MaxValue;

    readonly float _grain;
    readonly List<Draft> _drafts = [];
    public Frame At = Frame.World;

    /// The bending limb of a figure to which the next parts belong. It is stored in place of a corner's first coordinate on the surface.
    /// After a body's own six limbs come a wheel, which rotates around z, and wings.
    public int? Limb;
    public const int Wheel = 6;
    public const int Wings = 7;

    /// How far a thing moves in the wind: 2.5 means a centimetre for each metre from its origin.
    public byte Give;

    /// Whether thin shapes are kept at any distance. For trunks, without which crowns would float.
    public bool KeepsThin;

    /// The coarsest grain at which the posts of a railing are still visible.
    const float Fitted = 0.3f;

    /// Begins a shape that keeps all its thin parts up to a certain distance, and has none beyond it. `KeepsThin = false` ends it.
    public void KeepWhole() => KeepsThin = Shows(Fitted);

    /// Whether plain paint looks like plaster, as on all buildings. Things are smooth.
    public bool IsPlastered { get; init; }
    Draft _chunk = null!;

    /// The centre of the following parts, if they are to be drawn as a whole: a house, a block's streets. It must be the same in all
    /// levels.
    public Vector2? Anchor
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            NextChunk();
        }
    }

    public MeshBuilder(float grain = 0)
    {
        _grain = grain;
        NextChunk();
    }

    /// Packs the built parts, each for the square that contains it, and starts afresh.
    public IEnumerable<Part> Finish(Func<Draft, IEnumerable<Part>> cut)
    {
        Part[] parts = [.. _drafts.Where(draft => draft.IndexCount > 0).SelectMany(cut)];
        _drafts.ForEach(draft => draft.Dispose());
        _drafts.Clear();
        NextChunk();
        return parts;
    }

    public MeshBuilder With(Frame at)
    {
        At = at;
        return this;
    }

    /// Whether parts of this size are large enough to be drawn.
    public bool Shows(float metres) => metres >= _grain;

    public bool IsSilent => _grain == Nothing;
    public bool IsPlain => _grain > 0;

    /// Whether a shape with these edge lengths is too thin to be visible. Long shapes are visible from farther away.
    bool Skips(float a, float b, float c)
    {
        if (_grain == 0 || KeepsThin && !IsSilent)
            return false;
        var middle = Math.Max(Math.Min(a, b), Math.Min(Math.Max(a, b), c));
        var longest = Math.Max(a, Math.Max(b, c));
        return Math.Max(middle, 0.3f * MathF.Sqrt(middle * longest)) < _grain;
    }

    /// Whether a face is too small to be visible. Faces may belong to something larger, so more of them are kept.
    bool Skips(Vector3 a, Vector3 b, Vector3 c)
    {
        if (_grain == 0)
            return false;
        var shortest = Math.Min(Vector3.DistanceSquared(a, b), Math.Min(Vector3.DistanceSquared(b, c), Vector3.DistanceSquared(c, a)));
        return MathF.Sqrt(shortest) < _grain * 0.3f;
    }

    /// The number of sides: the fewest that still make a circle look round at this grain.
    int Sides(float radius, int most) =>
        _grain == 0 ? most : Math.Clamp((int)(3.5f * MathF.Sqrt(radius / _grain)), Math.Min(4, most), most);

    void NextChunk() => _drafts.Add(_chunk = new Draft(Anchor));

    /// Reserves memory for a shape, so that its vertices are in the same chunk. Call it before adding one.
    void Reserve(int vertices, int indices)
    {
        if (_chunk.VertexCount + vertices > SceneryChunk.MaxVertices)
            NextChunk();
        _chunk.Reserve(vertices, indices);
    }

    int Add(Vector3 position, Vector3 normal, Vector2 uv, Paint paint)
    {
        if (IsPlastered && paint is { Kind: Kind.Plain, CellWidth: 0 })
            paint = paint.Laid(Pattern.Plaster);
        ref var v = ref _chunk.Vertices[_chunk.VertexCount];
        v.Position = At.Point(position);
        v.Normal = SceneryVertex.PackNormal(At.Direction(normal));
        v.Color = paint.Rgba;
        if (paint.IsLaid)
            uv /= Patterns.SizeOf(paint.Pattern);
        (v.U, v.V) = Limb is { } limb ? ((Half)limb, default) : ((Half)uv.X, (Half)uv.Y);
        v.Surface = paint.Kind < Kind.FirstFacade ? paint.Surface | (uint)Give << 24 : paint.Surface;
        return _chunk.VertexCount++;
    }

    void Triangle(int a, int b, int c)
    {
        var indices = _chunk.Indices;
        var n = _chunk.IndexCount;
        indices[n] = (ushort)a;
        indices[n + 1] = (ushort)b;
        indices[n + 2] = (ushort)c;
        _chunk.IndexCount = n + 3;
    }

    void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// Adds a face. Its corners are lower left, upper left, upper right, lower right, seen from outside.
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, in Paint paint, Vector2 uvA = default, Vector2 uvC = default)
    {
        if (Skips(a, b, c))
            return;
        Reserve(4, 6);
        var n = Vector3.Cross(b - a, c - a);
        if (n.LengthSquared() < 1e-12f)
            n = Vector3.Cross(c - a, d - a);
        if (n.LengthSquared() < 1e-12f)
            return;
        if (uvA == uvC)
            uvC = new Vector2(Vector3.Distance(a, d), Vector3.Distance(a, b));
        Quad(
            Add(a, n, uvA, paint),
            Add(b, n, new Vector2(uvA.X, uvC.Y), paint),
            Add(c, n, uvC, paint),
            Add(d, n, new Vector2(uvC.X, uvA.Y), paint)
        );
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, in Paint paint)
    {
        if (Skips(a, b, c))
            return;
        Reserve(3, 3);
        var n = Vector3.Cross(b - a, c - a);
        if (n.LengthSquared() < 1e-12f)
            return;
        var along = paint.IsLaid ? Vector3.Normalize(c - a) : default;
        Triangle(Corner(a, paint), Corner(b, paint), Corner(c, paint));

        int Corner(Vector3 p, in Paint paint) => Add(p, n, new(Vector3.Dot(p - a, along), Vector3.Cross(p - a, along).Length()), paint);
    }

    /// Adds a face that is visible from both sides.
    public void Sheet(Vector3 a, Vector3 b, Vector3 c, Vector3 d, in Paint paint)
    {
        Quad(a, b, c, d, paint);
        Quad(d, c, b, a, paint);
    }
}
