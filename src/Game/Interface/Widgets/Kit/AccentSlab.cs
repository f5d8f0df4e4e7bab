namespace Korrin.UI;

/// A field in the hero's colour.
public sealed class AccentSlab : DrawnWidget
{
    private float _dots;

    /// Distance of printer's dots; 0 has none.
    public float Dots
    {
        get => _dots;
        set => Change(ref _dots, value);
    }

    protected override void Draw(UiPen pen)
    {
        pen.Shape(Slab(Box.Area, AccentInk, 3) with { Foot = AccentInk.Toward(Theme.Night, 0.16f) });
        if (Dots > 0)
            pen.Dots(Slab(Box.Area, Theme.Paper with { A = 0.42f }, 0), Dots, new(0.35f, 0.75f), 0, 0.5f);
    }
}
