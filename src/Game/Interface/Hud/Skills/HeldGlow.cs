namespace Korrin.UI;

/// A light around a button that is held down.
public sealed class HeldGlow : DrawnWidget
{
    private const float Width = 15;

    protected override void Draw(UiPen pen) => Glow(pen, Box.Area.Shrink(Width), AccentInk, Width);
}
