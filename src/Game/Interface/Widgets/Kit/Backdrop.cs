/*
 * Paints a colour gradient, then wide bands, then dots in the accent colour over the lowest 39
 * percent. Cover scales the opacity of each layer, so they fade together.
 */
namespace Korrin.UI;

/// The plain background of all windows that hide the world.
public sealed class Backdrop : DrawnWidget
{
    private static readonly Color Top = Color.Hex("#1A2158");
    private static readonly Color Foot = Color.Hex("#0F1438");
    private static readonly Color Band = Color.Hex("#2A3478");

    private float _cover = 1;

    /// The background's opacity.
    public float Cover
    {
        get => _cover;
        set => Change(ref _cover, value);
    }

    public override bool IsOpaque => Cover >= 1;

    protected override void Draw(UiPen pen)
    {
        var whole = Box.Area;
        pen.Shape(new UiShape(whole, Top with { A = Cover }) { Foot = Foot with { A = Cover } });
        // Bands 150 wide leave gaps of 180. For an area from 0 to 1000 they begin at -260, 70,
        // 400, 730 and 1060, so both edges are passed.
        for (var x = whole.Min.X - 260; x < whole.Max.X + 260; x += 330)
        {
            var band = new Rect(new(x, whole.Min.Y - 20), new(x + 150, whole.Max.Y + 20));
            pen.Shape(Slab(band, Band with { A = 0.28f * Cover }, 0) with { Foot = Band with { A = 0 } });
        }
        pen.Dots(new UiShape(whole.TakeBottom(whole.Size.Y * 0.39f), AccentInk with { A = 0.10f * Cover }), 18, new(0.2f, -1), 0, 0.46f);
    }
}
