namespace Engine.UI;

/// A canvas in the form in which a device draws it: quads in units, the farthest first.
public sealed class UiSheet
{
    private const int Large = 16_384; // corners; more than most pictures need
    private const float Slack = 0.01f; // units

    private readonly List<Spot> _spots = [];
    private readonly List<UiRun> _runs = [];
    private UiVertex[] _corners = [];
    private int _count;

    internal UiSheet() { }

    /// The size in units, from the lower left of the screen or board.
    public Vector2 Size { get; private set; }

    /// Pixels per unit.
    public float Density { get; private set; } = 1;

    /// The place of a board in the world; null for the screen.
    public Matrix4x4? World { get; private set; }
    public Font? Font { get; private set; }
    internal Canvas? Canvas { get; private set; }
    private int Order { get; set; }

    /// Whether something opaque fills the screen, so that the world behind it need not be drawn.
    public bool HidesWorld { get; private set; }

    public ReadOnlySpan<UiVertex> Corners => _corners.AsSpan(0, _count);
    public IReadOnlyList<UiRun> Runs => _runs;

    /// A graphic with its place, opacity and clip from the last layout.
    internal readonly record struct Spot(UiGraphic Graphic, Matrix3x2 Way, float Alpha, UiClip Clip);

    internal ReadOnlySpan<Spot> Spots => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_spots);

    /// Copies the data that a device reads, without the graphics.
    internal void Become(UiSheet other)
    {
        Size = other.Size;
        Density = other.Density;
        World = other.World;
        Font = other.Font;
        HidesWorld = other.HidesWorld;
        _runs.Clear();
        _runs.AddRange(other._runs);
        _count = other._count;
        if (_corners.Length < _count || _corners.Length > Large && _count < _corners.Length / 8)
            _corners = new UiVertex[_count + _count / 2 + 1024];
        other.Corners.CopyTo(_corners);
    }

    /// Replaces the materials by copies, because the game may change the originals meanwhile.
    internal void Keep(Func<Material, Material> copyOf)
    {
        for (var i = 0; i < _runs.Count; i++)
            if (_runs[i] is { Material: { } material } run)
                _runs[i] = run with { Material = copyOf(material) };
    }

    internal void Begin(Canvas canvas, int order)
    {
        _spots.Clear();
        Canvas = canvas;
        Size = canvas.Size;
        Density = canvas.Scale;
        Order = order;
        World = canvas.IsInWorld ? ToWorld(canvas.Transform) : null;
    }

    private static Matrix4x4 ToWorld(Transform transform)
    {
        var origin = transform.ToWorld(Vector3.Zero);
        var x = transform.ToWorld(Vector3.Right);
        var y = transform.ToWorld(Vector3.Up);
        var z = transform.ToWorld(Vector3.Forward);
        x = x - origin;
        y = y - origin;
        z = z - origin;
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, origin.X, origin.Y, origin.Z, 1);
    }

    /// Boards in the world are behind the screen's canvases, whatever their order.
    internal bool IsAbove(UiSheet other) => World is null == other.World is null ? Order > other.Order : World is null;

    /// Collects the visible graphics in and below a box. Inner canvases with their own order are collected separately.
    internal void Gather(
        UiBox box,
        Matrix3x2 way,
        float alpha,
        UiClip clip,
        List<(Canvas Canvas, Matrix3x2 Way, float Alpha, UiClip Clip)> later
    )
    {
        if (box.Group is { IsWorking: true } group)
            alpha *= group.Alpha;
        if (alpha <= 0)
            return;
        if (box.Curtain is { IsWorking: true })
            FadeAll(1 - alpha);
        foreach (var graphic in box.Graphics)
            if (graphic.IsWorking)
                _spots.Add(new(graphic, way, alpha, clip));
        if (box.Mask is { IsWorking: true } mask)
            clip = mask.Cut(clip, box, way);

        foreach (var child in box.Transform.Children)
        {
            if (child.SceneObject is not { IsActive: true, Box: { } inner } || inner is { IsHidden: true, Canvas: null })
                continue;
            var innerWay = UiSpace.ToParent(child) * way;
            if (inner.Canvas is { } canvas)
            {
                if (!canvas.IsWorking)
                    continue;
                if (canvas.HasOwnOrder)
                {
                    later.Add((canvas, innerWay, alpha, clip));
                    continue;
                }
            }
            Gather(inner, innerWay, alpha, clip, later);
        }
    }

    private void FadeAll(float share)
    {
        foreach (ref var spot in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_spots))
            spot = spot with { Alpha = spot.Alpha * share };
    }

    /// Turns the collected graphics into quads.
    internal void Paint()
    {
        _count = 0;
        _runs.Clear();
        Font = Font.Standard;
        HidesWorld = false;
        foreach (ref readonly var spot in Spots)
        {
            if (!spot.Graphic.IsAlive || spot.Alpha <= 0)
                continue;
            HidesWorld |= FillsScreen(spot);
            var pen = spot.Graphic.Sketch(Density);
            var corners = pen.Corners;
            if (corners.Length == 0)
                continue;

            var from = 0;
            var material = spot.Graphic.Material;
            for (var i = 0; i <= pen.Textures.Count; i++)
            {
                var until = i < pen.Textures.Count ? pen.Textures[i].First : corners.Length;
                if (until > from)
                    Add(corners[from..until], spot, i == 0 ? null : pen.Textures[i - 1].Texture, material);
                from = until;
            }
        }
        if (_corners.Length > Large && _count < _corners.Length / 8)
            Array.Resize(ref _corners, _count * 2 + 1024);
    }

    private bool FillsScreen(in Spot spot)
    {
        if (World is not null || spot is not { Graphic.IsOpaque: true, Alpha: >= 1, Clip.IsNone: true, Way: { M12: 0, M21: 0 } })
            return false;
        var area = spot.Graphic.Box.OwnArea;
        var (low, high) = (Vector2.Transform(area.Min, spot.Way), Vector2.Transform(area.Max, spot.Way) - Size);
        return Math.Max(low.X, low.Y) < Slack && Math.Min(high.X, high.Y) > -Slack;
    }

    private void Add(ReadOnlySpan<UiVertex> corners, in Spot spot, Texture? texture, Material? material)
    {
        if (_count + corners.Length > _corners.Length)
            Array.Resize(ref _corners, Math.Max(_corners.Length * 2, _count + corners.Length));
        var copy = _corners.AsSpan(_count, corners.Length);
        corners.CopyTo(copy);
        var way = spot.Way;
        var alpha = (uint)(spot.Alpha * 256 + 0.5f);
        foreach (ref var corner in copy)
        {
            corner.Position = Vector2.Transform(corner.Position, way);
            if (alpha >= 256)
                continue;
            corner.Fill = Fade(corner.Fill, alpha);
            corner.Line = Fade(corner.Line, alpha);
        }

        var first = _count / 4;
        var count = corners.Length / 4;
        _count += corners.Length;
        if (_runs.Count > 0 && Joins(_runs[^1], texture, material, spot.Clip))
        {
            var run = _runs[^1];
            _runs[^1] = run with { QuadCount = run.QuadCount + count, Texture = run.Texture ?? texture };
            return;
        }
        _runs.Add(new(first, count, texture, material, spot.Clip));
    }

    /// Whether a quad can join a run. Quads without a texture fit to any.
    private static bool Joins(in UiRun run, Texture? texture, Material? material, in UiClip clip) =>
        run.Material == material && (texture is null || run.Texture is null || run.Texture == texture) && run.Clip == clip;

    private static uint Fade(uint color, uint alpha) => color & 0xFFFFFF | ((color >> 24) * alpha >> 8) << 24;
}
