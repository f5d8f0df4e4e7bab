/*
 * Draws a blinking star with an exclamation mark, redrawn each frame from the time since it was
 * enabled. Enabling it again restarts the jump.
 */
namespace Korrin.UI;

/// A sign that jumps up over a unit that is about to strike: the moment to dodge.
public sealed class StrikeSign : DrawnWidget
{
    private const float JumpSeconds = 0.16f;
    private const float BlinkSeconds = 0.18f;
    private double _start;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _start = Clock.Now;
    }

    protected override void OnFrame() => Redraw();

    protected override void Draw(UiPen pen)
    {
        var passed = (float)(Clock.Now - _start);
        var jump = MathF.Min(1, passed / JumpSeconds);
        // The size starts at 0.5 of the box height, is 1.1 halfway through the jump and settles at
        // 1, because the sine is then practically 0.
        var size = Box.Area.Size.Y * (0.5f + 0.5f * jump + 0.35f * MathF.Sin(jump * MathF.PI));
        var middle = Box.Area.Center;
        // The colour changes every 0.18 seconds, beginning with Danger.
        var ink = passed / BlinkSeconds % 2 < 1 ? Theme.Danger : Theme.Amber;
        pen.Star(middle, size * 0.78f, size * 0.46f, 8, Theme.Night, 12);
        pen.Star(middle, size * 0.66f, size * 0.39f, 8, ink, 12);
        pen.Shape(
            new UiShape(Rect.Around(middle + new Vector2(size * 0.02f, size * 0.08f), new Vector2(0.13f, 0.36f) * size), Theme.Paper)
            {
                Slant = 0.15f,
                Radius = 2,
            }
        );
        pen.Disc(middle - new Vector2(size * 0.02f, size * 0.22f), size * 0.075f, Theme.Paper);
    }
}
