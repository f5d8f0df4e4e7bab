namespace Korrin.UI;

public sealed class CinematicFadePopupView : PopupViewBase<CinematicFadePopupModel>
{
    private Tween _tween;

    /// The group that the fade dims. The view's own group is switched at once.
    public required UiGroup Cover { get; init; }
    public required UiGraphic Raycaster { get; init; }
    public float Duration { get; init; } = 0.5f;

    protected override void OnMakeVisible() => Fade(1);

    protected override void OnMakeInvisible() => Fade(0);

    private void Fade(float alpha)
    {
        _tween.Stop();
        _tween = Tween.Fade(Cover, alpha, Duration).InRealTime().Then(() => Raycaster.CatchesPointers = alpha > 0);
    }
}
