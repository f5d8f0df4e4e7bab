namespace Korrin.UI;

/// One piece of a picture, cut out by a mesh in the picture's pixels. It shrinks to its place while it appears, and has a torn edge.
public sealed class MeshSpriteRevealGraphic : UiGraphic
{
    /// How much larger a piece is at the beginning, as a share of its size.
    private const float Lift = 0.22f;

    /// The opacity of the paper at most.
    private const float MostPaper = 0.3f;

    private Sprite? _sprite;
    private Sprite? _paper;
    private Mesh? _mesh;
    private float _visibility = 1;
    private float _grayScale = 1;
    private float _paperStrength;

    public Sprite? Sprite
    {
        get => _sprite;
        set => Change(ref _sprite, value);
    }

    /// A sheet of paper that lies over the picture.
    public Sprite? PaperLayer
    {
        get => _paper;
        set => Change(ref _paper, value);
    }
    public Mesh? Mesh
    {
        get => _mesh;
        set => Change(ref _mesh, value);
    }
    public float Visibility
    {
        get => _visibility;
        set => Change(ref _visibility, value.Clamped01);
    }
    public float GrayScale
    {
        get => _grayScale;
        set => Change(ref _grayScale, value.Clamped01);
    }
    public float Paper
    {
        get => _paperStrength;
        set => Change(ref _paperStrength, value.Clamped01);
    }

    /// Whether a piece stands where the picture has it, so that it fits a picture of any size. Else its mesh is measured in pixels.
    public bool FitsPicture { get; init; }

    /// How often the paper repeats across the picture, and its offset, in shares of itself.
    public Vector2 PaperTiling { get; init; } = new(2);
    public Vector2 PaperOffset { get; init; }

    /// The colour of the torn edge.
    public Color EdgeColor { get; init; } = Color.Hex("#FFF9EA");

    /// The width of the torn edge, in units.
    public float EdgeWidth { get; init; } = 5;

    protected override void Draw(UiPen pen)
    {
        if (Mesh is null || Sprite is null || Visibility <= 0)
            return;
        Cover(pen, null, EdgeColor with { A = Visibility }, EdgeWidth);
        Cover(pen, Sprite.Texture, new(1, 1, 1, Visibility), 0);
        if (PaperLayer is { } paper)
            Cover(pen, paper.Texture, new(1, 1, 1, Visibility * Paper * MostPaper), 0, PaperTiling, PaperOffset);
    }

    private void Cover(UiPen pen, Texture? texture, Color color, float further) =>
        Cover(pen, texture, color, further, Vector2.One, default);

    private void Cover(UiPen pen, Texture? texture, Color color, float further, Vector2 tiling, Vector2 offset)
    {
        var corners = Mesh!.Vertices;
        var triangles = Mesh.Triangles();
        var area = Box.Area;
        var scale = area.Size / Vector2.Max(Sprite!.Area.Size, Vector2.One);
        var middle = FitsPicture ? MiddleOnPicture(corners) * area.Size : Flat(Mesh.Bounds.Center) * scale;
        var lift = 1 + Lift * (1 - Visibility);
        for (var i = 0; i + 2 < triangles.Length; i += 3)
        {
            var a = corners[triangles[i]];
            var b = corners[triangles[i + 1]];
            var c = corners[triangles[i + 2]];
            pen.Triangle(At(a), At(b), At(c), color, texture, Part(a), Part(b), Part(c), GrayScale);
        }

        Vector2 Part(in Vertex corner) => corner.Uv * tiling + offset;

        Vector2 At(in Vertex corner)
        {
            var place = FitsPicture ? (corner.Uv - new Vector2(0.5f)) * area.Size : Flat(corner.Position) * scale;
            var way = (place - middle) * lift;
            return area.Center + middle + way + way.Normalized * further;
        }
    }

    /// The middle of a piece, in shares of the picture from its own middle.
    private static Vector2 MiddleOnPicture(ReadOnlySpan<Vertex> corners)
    {
        var min = Vector2.One;
        var max = Vector2.Zero;
        foreach (ref readonly var corner in corners)
        {
            min = Vector2.Min(min, corner.Uv);
            max = Vector2.Max(max, corner.Uv);
        }
        return (min + max) / 2 - new Vector2(0.5f);
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
