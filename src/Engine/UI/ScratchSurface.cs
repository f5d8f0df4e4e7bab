namespace Engine.UI;

/// A picture under a layer that pointers rub away or restore.
public sealed class ScratchSurface : UiGraphic, IPointerTarget
{
    private const int Width = 192;
    private const int Height = 120;
    private const int Covered = 255;

    private readonly Texture _cover = new(Width, Height);
    private readonly byte[] _pixels = new byte[Width * Height * 4];
    private Sprite? _sprite;
    private long _left;
    private Vector2? _last;

    /// The picture that lies below.
    public Sprite? Sprite
    {
        get => _sprite;
        set => Change(ref _sprite, value);
    }

    /// The colour of the layer.
    public Color Cover { get; init; } = new(0.9f, 0.9f, 0.87f);

    /// The size of the brush, as a share of the surface's height.
    public float Brush { get; init; } = 0.11f;

    /// Whether pointers restore the layer instead.
    public bool IsRestoring { get; set; }

    /// The share that is uncovered.
    public float Uncovered => 1 - _left / (float)(Width * Height * Covered);

    /// Raised after every stroke, with the uncovered share.
    public event Action<float>? Progress;

    /// Restores the whole layer.
    public void FillAll() => SetAll(Covered);

    /// Removes the whole layer.
    public void ClearAll() => SetAll(0);

    /// Draws the brush from one point to another, in shares of the surface.
    public void Rub(Vector2 from, Vector2 to)
    {
        var start = from * new Vector2(Width, Height);
        var end = to * new Vector2(Width, Height);
        var reach = Brush * Height;
        var along = end - start;
        var min = Vector2.Min(start, end) - new Vector2(reach);
        var max = Vector2.Max(start, end) + new Vector2(reach);
        for (var y = Math.Max(0, (int)min.Y); y < Math.Min(Height, max.Y); y++)
        {
            for (var x = Math.Max(0, (int)min.X); x < Math.Min(Width, max.X); x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f);
                var share = along == Vector2.Zero ? 0 : (Vector2.Dot(at - start, along) / along.LengthSquared()).Clamped01;
                // Noise roughens the edge of a stroke, so that the layer seems to crumble.
                var strength = (
                    (reach - Vector2.Distance(at, start + along * share)) / (reach * 0.35f) - Noise.Grain(x, y) * 0.7f
                ).Clamped01;
                if (strength <= 0)
                    continue;
                ref var layer = ref _pixels[(y * Width + x) * 4 + 3];
                var becomes = IsRestoring ? Math.Max(layer, (byte)(Covered * strength)) : Math.Min(layer, (byte)(Covered * (1 - strength)));
                _left += becomes - layer;
                layer = becomes;
            }
        }
        Show();
        Progress.Tell(Uncovered, this);
    }

    protected override void Draw(UiPen pen)
    {
        var area = new UiShape(Box.Area, Color);
        if (Sprite is { } sprite)
            pen.Picture(sprite.Texture, area, new(Vector2.Zero, Vector2.One));
        pen.Picture(_cover, area, new(Vector2.Zero, Vector2.One));
    }

    bool IPointerTarget.Hears(PointerKind kind) => IsWorking && kind is PointerKind.Down or PointerKind.Drag or PointerKind.Up;

    void IPointerTarget.Hear(in PointerEvent pointer)
    {
        if (pointer.Kind == PointerKind.Up || !Box.TryToLocal(pointer.Position, out var point))
        {
            _last = null;
            return;
        }
        var at = (point - Box.Area.Min) / Box.Area.Size;
        Rub(pointer.Kind == PointerKind.Down ? at : _last ?? at, at);
        _last = at;
    }

    private void SetAll(byte layer)
    {
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                var light = 0.9f + 0.1f * Noise.Grain(x, y) + 0.05f * MathF.Sin(x * 0.11f + MathF.Sin(y * 0.09f) * 2);
                var i = (y * Width + x) * 4;
                _pixels[i] = Byte(Cover.R * light);
                _pixels[i + 1] = Byte(Cover.G * light);
                _pixels[i + 2] = Byte(Cover.B * light);
                _pixels[i + 3] = layer;
            }
        }
        _left = (long)Width * Height * layer;
        Show();
    }

    private void Show()
    {
        _cover.Write(_pixels);
        Redraw();
    }

    private static byte Byte(float share) => (byte)(share.Clamped01 * 255 + 0.5f);
}
