namespace Korrin.UI;

/// A light around a card that can be pressed. The card's content is on child objects.
public sealed class CardFace : ControlFace
{
    private const float Reach = 18;

    protected override void Draw(UiPen pen)
    {
        if (Shine > 0)
            Glow(pen, Box.Area, AccentInk with { A = 0.75f * Shine }, Reach);
    }
}
