namespace Korrin.UI;

/// Slides its box to its place along the slant whenever the window opens, one box after the other.
public sealed class SlideIn : SceneComponent
{
    private const float Seconds = 0.18f;
    private const float Apart = 0.03f;

    private Vector2 _rest;
    private Tween _slide;
    private Tween _fade;

    /// The box's turn in the sequence.
    public int Order { get; init; }

    /// Real seconds before the first turn: a button that ignores presses at first appears only when it works.
    public float Wait { get; init; }

    /// Units that the box slides; below 0 it comes from above.
    public float Distance { get; init; } = 70;

    protected override void OnEnabled()
    {
        var box = Get<UiBox>();
        _rest = box.Offset;
        box.Offset = _rest - new Vector2(Theme.Slant, 1) * Distance;
        _slide = Tween.Slide(box, _rest, Seconds).With(Ease.CubicOut).After(Wait + Order * Apart).InRealTime();
        if (Find<UiGroup>() is not { } group)
            return;
        group.Alpha = 0;
        _fade = Tween.Fade(group, 1, Seconds).After(Wait + Order * Apart).InRealTime();
    }

    protected override void OnDisabled()
    {
        _slide.Stop();
        _fade.Stop();
        Get<UiBox>().Offset = _rest;
        if (Find<UiGroup>() is { } group)
            group.Alpha = 1;
    }
}
