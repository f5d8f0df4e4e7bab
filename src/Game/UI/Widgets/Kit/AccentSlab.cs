namespace Korrin.UI;

/// A field in the hero's colour.
public sealed class AccentSlab : DrawnWidget
{
    protected override void Draw(UiPen pen) => pen.Shape(Slab(Box.Area, AccentInk, 3) with { Foot = AccentInk.Toward(Theme.Night, 0.16f) });
}
