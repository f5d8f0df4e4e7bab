namespace Korrin.UI;

/// A track with a knob, for the slider on its object.
public sealed class SliderFace : ControlFace
{
    private const float Track = 16;

    private Slider? _slider;
    private float _shown = -1;

    private float Share => _slider is null ? 0 : float.Share(_slider.Range.Min, _slider.Range.Max, _slider.Value);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _slider = Find<Slider>();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Share == _shown)
            return;
        _shown = Share;
        Redraw();
    }

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        var track = Rect.Around(area.Center, new(area.Size.X, Track));
        pen.Shape(Slab(track, Theme.Night, 5));
        var inner = track.Shrink(Theme.Outline);
        pen.Shape(Slab(inner, Theme.Raised, 2));
        var ink = AccentInk.Toward(Theme.Mist, 0.35f * (1 - Shine));
        if (Share > 0)
            pen.Shape(
                Slab(inner.TakeLeft(inner.Size.X * Share), ink.Toward(Theme.Paper, 0.18f), 2) with
                {
                    Foot = ink.Toward(Theme.Night, 0.12f),
                }
            );

        var knob = Rect.Around(new(track.Min.X + track.Size.X * Share, track.Center.Y), new(26, 40));
        if (Shine > 0)
            Glow(pen, knob, AccentInk with { A = 0.6f * Shine }, 12);
        pen.Shape(Slab(knob.Move(2, -4), Theme.Night, 6));
        pen.Shape(Edged(knob, Theme.Paper, radius: 6));
    }
}
