namespace Engine.UI;

/// The slanted surface of the interface: panels, buttons, bars, fields of colour.
public sealed class Slab : UiGraphic
{
    private Color? _foot;
    private float _radius = 7;
    private float _slant = 0.2f;
    private float _outline;
    private Color _outlineColor = Color.Hex("#0C1029");
    private Vector2 _shadow;
    private Color _shadowColor = Color.Hex("#0C10296B");
    private float _lip;
    private float _gleam;
    private float _soft;
    private Interval _sweep = new(0, 1);
    private float _dots;
    private float _stripes;
    private Color _raster = Color.Hex("#F8F2E280");

    /// The colour at the lower edge, for a gradient.
    public Color? Foot
    {
        get => _foot;
        set => Change(ref _foot, value);
    }
    public float Radius
    {
        get => _radius;
        set => Change(ref _radius, value);
    }

    /// The slant: horizontal shift per height. The whole interface uses 0.2.
    public float Slant
    {
        get => _slant;
        set => Change(ref _slant, value);
    }
    public float Outline
    {
        get => _outline;
        set => Change(ref _outline, value);
    }
    public Color OutlineColor
    {
        get => _outlineColor;
        set => Change(ref _outlineColor, value);
    }

    /// The offset of its hard shadow.
    public Vector2 Shadow
    {
        get => _shadow;
        set => Change(ref _shadow, value);
    }
    public Color ShadowColor
    {
        get => _shadowColor;
        set => Change(ref _shadowColor, value);
    }

    /// The height of the edge below surfaces that can be pressed.
    public float Lip
    {
        get => _lip;
        set => Change(ref _lip, value);
    }

    /// Strength of the gleam along the upper edge.
    public float Gleam
    {
        get => _gleam;
        set => Change(ref _gleam, value);
    }

    /// The width of a blurred edge, which makes it a glow.
    public float Soft
    {
        get => _soft;
        set => Change(ref _soft, value);
    }

    /// The visible part of a full turn, clockwise from the top.
    public Interval Sweep
    {
        get => _sweep;
        set => Change(ref _sweep, value);
    }

    /// The distance between printer's dots, which grow towards the upper right. 0 draws none.
    public float Dots
    {
        get => _dots;
        set => Change(ref _dots, value);
    }

    /// The distance between diagonal stripes. 0 draws none.
    public float Stripes
    {
        get => _stripes;
        set => Change(ref _stripes, value);
    }

    /// Colour of dots and stripes.
    public Color Raster
    {
        get => _raster;
        set => Change(ref _raster, value);
    }

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        if (Shadow != Vector2.Zero)
            pen.Shape(Shape(Move(area, Shadow), ShadowColor));
        if (Lip > 0)
            pen.Shape(Shape(Move(area, new(-Lip * Slant, -Lip)), OutlineColor));
        pen.Shape(Shape(area, Color) with { Foot = Foot, Outline = Outline, OutlineColor = OutlineColor, Soft = Soft, Sweep = Sweep });

        var inner = Shrink(area, Outline);
        if (Dots > 0)
            pen.Dots(Shape(inner, Raster), Dots, new(0.6f, 0.8f), 0, 0.45f);
        if (Stripes > 0)
            pen.Stripes(Shape(inner, Raster), Stripes);
        if (Gleam <= 0)
            return;
        var line = new Rect(new(inner.Min.X + 6, inner.Max.Y - 5), new(inner.Max.X - 6, inner.Max.Y - 2));
        pen.Shape(
            new UiShape(Move(line, new((line.Center.Y - area.Center.Y) * Slant, 0)), Color.Hex("#F8F2E2") with { A = Gleam })
            {
                Radius = 1.5f,
                Slant = Slant,
            }
        );
    }

    /// Whether a point is on the slab. The area for pointers is slanted, too.
    internal override bool Covers(Vector2 point)
    {
        var area = Box.OwnArea;
        return area.Contains(point - new Vector2((point.Y - area.Center.Y) * Slant, 0));
    }

    private UiShape Shape(Rect area, Color fill) => new(area, fill) { Slant = Slant, Radius = Radius };

    private static Rect Move(Rect area, Vector2 by) => new(area.Min + by, area.Max + by);

    private static Rect Shrink(Rect area, float by) => new(area.Min + new Vector2(by), area.Max - new Vector2(by));
}
