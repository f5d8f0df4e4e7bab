namespace Korrin.UI;

/// Light around what is held down.
public sealed class HeldGlow : DrawnWidget
{
    private const float Width = 15;

    protected override void Draw(UiPen pen) => Glow(pen, Box.Area.Shrink(Width), AccentInk, Width);
}
