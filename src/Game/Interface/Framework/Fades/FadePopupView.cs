namespace Korrin.UI;

/// Covers the whole screen. The first Hide fades out and then closes, a second one closes at once. Both calls complete when the view is
/// closed.
public sealed class FadePopupView : PopupViewBase<FadePopupViewModel>
{
    private readonly CoroutineContainer _fade = new();
    private Action? _whenClosed;
    private bool _isNeededHideImmediately;
    private bool _isDarkening;

    /// The group that the fade dims. The view's own group is switched at once.
    public required UiGroup Cover { get; init; }

    /// Keeps pointers and keys from the widgets behind it, from when it begins to grow dark until it is light again.
    public required UiGraphic Raycaster { get; init; }

    /// Seconds of one fade.
    public float Duration { get; init; } = 0.35f;

    public override void Show(Action? completeAction)
    {
        if (_isNeededHideImmediately)
            StopFade();
        _isNeededHideImmediately = false;
        TellClosed();
        if (SceneObject.IsActiveInScene)
            completeAction?.Invoke();
        else
            Open(completeAction);
    }

    public override void Hide(Action? completeAction)
    {
        if (!SceneObject.IsActiveInScene)
        {
            completeAction?.Invoke();
            return;
        }

        _whenClosed += completeAction;
        if (_isNeededHideImmediately)
        {
            StopFade();
            Finish();
            return;
        }
        _isNeededHideImmediately = true;
        MakeInvisible();
    }

    protected override void OnEnabled() => ViewModel?.IsShown = true;

    protected override void OnDisabled() => ViewModel?.IsShown = false;

    protected override void OnMakeVisible()
    {
        StopFade();
        _isDarkening = true;
        Raycaster.CatchesPointers = true;
        Fade(to: 1, TellDark);
    }

    protected override void OnMakeInvisible()
    {
        StopFade();
        Fade(
            to: 0,
            () =>
            {
                Raycaster.CatchesPointers = false;
                if (_isNeededHideImmediately)
                    Finish();
            }
        );
    }

    protected override void OnGone()
    {
        _fade.Stop();
        base.OnGone();
    }

    private void Fade(float to, Action done)
    {
        var from = Cover.Alpha;
        _fade.Start(CoroutineExtention.StartLerp(Duration, share => Cover.Alpha = float.Lerp(from, to, share), done, useRealtime: true));
    }

    private void StopFade()
    {
        _fade.Stop();
        if (_isDarkening)
            TellDark();
    }

    private void Finish()
    {
        Cover.Alpha = 0;
        Raycaster.CatchesPointers = false;
        _isNeededHideImmediately = false;
        Close(null);
        TellClosed();
    }

    private void TellDark()
    {
        _isDarkening = false;
        ViewModel?.OnFadeAnimationFinish.Execute();
    }

    private void TellClosed()
    {
        var told = _whenClosed;
        _whenClosed = null;
        told?.Invoke();
    }
}
