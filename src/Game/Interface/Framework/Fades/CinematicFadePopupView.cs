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

    /// Ends the dark. A window hides the popup, and when the window closes the player has to see the game.
    protected override void OnDisabled()
    {
        _tween.Stop();
        Cover.Alpha = 0;
        Finish(0);
    }

    private void Fade(float alpha)
    {
        _tween.Stop();
        if (Cover.Alpha == alpha)
        {
            Finish(alpha);
            return;
        }
        Raycaster.CatchesPointers = true;
        ViewModel!.IsDark = ViewModel.IsFading = true;
        _tween = Tween.Fade(Cover, alpha, Duration).InRealTime().Then(() => Finish(alpha));
    }

    private void Finish(float alpha)
    {
        Raycaster.CatchesPointers = alpha > 0;
        if (ViewModel is not { } model)
            return;
        model.IsDark = alpha > 0;
        model.IsFading = false;
    }
}
