namespace Korrin.UI;

/// Light around a card that can be pressed. What is on it lies on its object's children.
public sealed class CardFace : ControlFace
{
    private const float Reach = 18;

    protected override void Draw(UiPen pen)
    {
        if (Shine > 0)
            Glow(pen, Box.Area, AccentInk with { A = 0.75f * Shine }, Reach);
    }
}
