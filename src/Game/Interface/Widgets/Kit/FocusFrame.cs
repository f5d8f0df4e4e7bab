/*
 * Keeps a rectangle in its own local coordinates, moves it toward the focused widget in every late
 * frame, and outlines it with a pulsing gap. An empty rectangle means no frame: nothing is drawn,
 * and the next focus is framed at once, without a glide.
 */
namespace Korrin.UI;

/// A frame above all other widgets, around the one with the focus. It glides from one widget to the next.
public sealed class FocusFrame : DrawnWidget
{
    private const float Gap = 12;
    private const float PulseWidth = 3;
    private const float BreathSeconds = 1.1f;
    private const float GlideSeconds = 0.03f; // seconds until a third of the way is left
    private const float LongestGlide = 700;

    private Rect _frame;

    protected override void OnLateFrame()
    {
        var area = AreaOf(Ui.Focus);
        // The exponential keeps the glide equally fast at any frame rate: a frame of 0.03 s covers
        // 63 % of the way, two of 0.015 s cover 39 % each, together the same.
        var share =
            _frame.Size == Vector2.Zero || Vector2.Distance(_frame.Center, area.Center) > LongestGlide
                ? 1
                : 1 - MathF.Exp(-Clock.RealDelta / GlideSeconds);
        var min = Vector2.Lerp(_frame.Min, area.Min, share);
        var max = Vector2.Lerp(_frame.Max, area.Max, share);
        Change(ref _frame, area.Size == Vector2.Zero ? area : new(min, max));
        // Needed even when the frame rests, because the pulse follows the clock.
        if (area.Size != Vector2.Zero)
            Redraw();
    }

    protected override void Draw(UiPen pen)
    {
        if (_frame.Size == Vector2.Zero)
            return;
        // Negative, so the outline lies 9 to 15 units outside the widget.
        var frame = _frame.Shrink(-Gap - PulseWidth * (float)Math.Sin(Clock.RealNow * Math.Tau / BreathSeconds));
        Line(frame.Shrink(-3), Theme.Night, 11);
        Line(frame, Theme.Energy, 5);
        if (Ui.Focus is { IsAlive: true } focus)
            focus.Find<ButtonFace>()?.DrawKey(pen, _frame); // the frame would hide the key

        void Line(Rect area, Color ink, float width) =>
            pen.Shape(Slab(area, ink with { A = 0 }, Theme.Radius + Gap) with { Outline = width, OutlineColor = ink });
    }

    private Rect AreaOf(SceneObject? focus)
    {
        if (focus is not { IsAlive: true, IsActiveInScene: true } || focus.Find<UiBox>() is not { IsInFront: true } box)
            return default;
        var area = box.ScreenArea;
        return Box.TryToLocal(area, out var own) ? own : default;
    }
}
