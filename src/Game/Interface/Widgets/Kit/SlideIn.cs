namespace Korrin.UI;

/// Lets its box come in along its slant whenever the window opens, one after the other.
public sealed class SlideIn : SceneComponent
{
    private const float Seconds = 0.18f;
    private const float Apart = 0.03f;

    private Vector2 _rest;
    private Tween _slide;
    private Tween _fade;

    /// Its turn among those that come in.
    public int Order { get; init; }

    /// Real seconds before all turns: a button that is not obeyed at once comes when it is.
    public float Wait { get; init; }

    /// Units of its way; below 0 it comes from above.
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
