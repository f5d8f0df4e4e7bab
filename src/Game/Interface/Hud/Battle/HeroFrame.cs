namespace Korrin.UI;

/// The background of the hero's face, in the hero's colour.
public sealed class HeroFrame : DrawnWidget
{
    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        pen.Shape(Slab(area.Move(6, -8), Theme.Night with { A = 0.55f }));
        pen.Shape(Edged(area, AccentInk.Toward(Theme.Paper, 0.1f), AccentInk.Toward(Theme.Night, 0.3f), outline: 5));
        pen.Dots(Slab(area.Shrink(5), Theme.Paper with { A = 0.4f }, 4), 14, new(0.6f, 0.8f), 0, 0.45f);
    }
}
