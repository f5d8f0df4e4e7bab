using R3;

namespace Korrin.UI;

/// The tip jar: from time to time it offers some cash, for as long as its ring runs.
public sealed class InstantMoneyViewModel : PopupViewModelBase
{
    public ProcessingButtonViewModel WatchAdButton { get; } = new();

    /// Seconds until the jar disappears.
    public float CollectRewardTime { get; set; }
    public ReactiveProperty<int> CashReward { get; } = new();
    public IActionCommand ShowAnimation { get; } = new ActionCommand();
    public IActionCommand HideAnimation { get; } = new ActionCommand();

    /// Executed when the jar has disappeared, taken or not.
    public IActionCommand AnimationCompleted { get; } = new ActionCommand();
    public IActionCommand TryShowAds { get; } = new ActionCommand();

    /// The jar's place, relative to the upper right corner.
    public Vector2 AnchoredPosition { get; set; }
    public float Scale { get; set; } = 1;

    /// Whether the jar says that a film has to be watched, instead of "Free".
    public bool ShowPaidWatchSprite { get; set; }
}

public sealed class InstantMoneyView : PopupViewBase<InstantMoneyViewModel>
{
    /// Seconds of game time.
    private const float FadeSeconds = 0.3f;
    private const float LargerAtFirst = 1.5f;

    private Tween _coming;
    private Tween _ring;
    private bool _isShowing;

    public required UiBox Jar { get; init; }

    /// The ring's colour at the start and at the end of the countdown.
    public Color StartClockCircleColor { get; init; } = Theme.Good;
    public Color EndClockCircleColor { get; init; } = Theme.Danger;
    public required UiGroup JarGroup { get; init; }
    public required UiRing Ring { get; init; }
    public required Label CashAmount { get; init; }
    public required Button Button { get; init; }
    public required SceneObject PaidWatchSprite { get; init; }
    public required SceneObject Free { get; init; }

    protected override void OnBind(InstantMoneyViewModel model)
    {
        model.WatchAdButton.ViewTransform.Value = Jar.Transform;
        Follow(model.CashReward, cash => CashAmount.Text = Texts.Number(cash));
        Obey(model.ShowAnimation, Come);
        Obey(model.HideAnimation, Go);
        OnClick(Button, Take);
    }

    protected override void OnUnbind() => Stop();

    /// A jar that was taken or has run down is still visible while it fades, but no longer to be had.
    private void Take()
    {
        if (_isShowing)
            ViewModel!.TryShowAds.Execute();
    }

    private void Come()
    {
        if (_isShowing)
            return;
        _isShowing = true;
        Stop();
        var model = ViewModel!;
        var size = new Vector3(ViewModel!.Scale);
        Jar.Offset = model.AnchoredPosition;
        PaidWatchSprite.IsActive = model.ShowPaidWatchSprite;
        Free.IsActive = !model.ShowPaidWatchSprite;
        JarGroup.Alpha = 0;
        Jar.Transform.LocalScale = size * LargerAtFirst;
        RunDown(1);
        Jar.SceneObject.IsActive = true;
        _coming = Tween.Together(Tween.Fade(JarGroup, 1, FadeSeconds), Tween.Scale(Jar.Transform, size, FadeSeconds)).TiedTo(this);
        _ring = Tween.Over(model.CollectRewardTime, passed => RunDown(1 - passed)).With(Ease.Linear).TiedTo(this).Then(Go);
    }

    private void RunDown(float left)
    {
        Ring.Fill = left;
        Ring.Color = Color.BlendHue(EndClockCircleColor, StartClockCircleColor, left);
    }

    private void Go()
    {
        if (!_isShowing)
            return;
        _isShowing = false;
        Stop();
        _coming = Tween
            .Fade(JarGroup, 0, FadeSeconds)
            .TiedTo(this)
            .Then(() =>
            {
                Jar.SceneObject.IsActive = false;
                ViewModel!.AnimationCompleted.Execute();
            });
    }

    private void Stop()
    {
        _coming.Stop();
        _ring.Stop();
    }
}
