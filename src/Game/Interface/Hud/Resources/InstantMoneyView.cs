using R3;

namespace Korrin.UI;

/// The tip jar: now and then it offers some cash, for as long as its ring runs.
public sealed class InstantMoneyViewModel : PopupViewModelBase
{
    public ProcessingButtonViewModel WatchAdButton { get; } = new();
    /// Seconds until it goes.
    public float CollectRewardTime { get; set; }
    public ReactiveProperty<int> CashReward { get; } = new();
    public IActionCommand ShowAnimation { get; } = new ActionCommand();
    public IActionCommand HideAnimation { get; } = new ActionCommand();
    /// It has gone, taken or not.
    public IActionCommand AnimationCompleted { get; } = new ActionCommand();
    public IActionCommand TryShowAds { get; } = new ActionCommand();
    /// From the upper right corner.
    public Vector2 AnchoredPosition { get; set; }
    public float Scale { get; set; } = 1;
}

public sealed class InstantMoneyView : PopupViewBase<InstantMoneyViewModel>
{
    /// Seconds of play.
    private const float FadeSeconds = 0.3f, WobbleSeconds = 0.12f, RestSeconds = 1.4f;
    private const float LargerAtFirst = 1.5f, WobbleDegrees = 9;

    private Tween _coming, _ring, _wobble;
    private bool _isShowing;

    public required UiBox Jar { get; init; }
    public required UiGroup JarGroup { get; init; }
    public required Transform Glass { get; init; }
    public required UiRing Ring { get; init; }
    public required Label CashAmount { get; init; }
    public required Button Button { get; init; }

    protected override void OnBind(InstantMoneyViewModel model)
    {
        model.WatchAdButton.ViewTransform.Value = Jar.Transform;
        Follow(model.CashReward, cash => CashAmount.Text = Texts.Number(cash));
        Obey(model.ShowAnimation, Come);
        Obey(model.HideAnimation, Go);
        OnClick(Button, model.TryShowAds);
    }

    protected override void OnUnbind() => Stop();

    private void Come()
    {
        if (_isShowing) return;
        _isShowing = true;
        Stop();
        var (model, size) = (ViewModel!, new Vector3(ViewModel!.Scale));
        (Jar.Offset, JarGroup.Alpha, Jar.Transform.LocalScale) = (model.AnchoredPosition, 0, size * LargerAtFirst);
        Drain(1);
        Jar.SceneObject.IsActive = true;
        _coming = Tween.Together(Tween.Fade(JarGroup, 1, FadeSeconds), Tween.Scale(Jar.Transform, size, FadeSeconds)).TiedTo(this);
        _ring = Tween.Value(() => Ring.Fill, 0, model.CollectRewardTime, Drain).TiedTo(this).Then(Go);
        _wobble = Tween.InTurn(Turn(WobbleDegrees), Turn(-WobbleDegrees), Turn(WobbleDegrees), Turn(0), Tween.Pause(RestSeconds)).Repeat().TiedTo(this);

        Tween Turn(float degrees) => Tween.Value(() => Glass.LocalAngles.Z, degrees, WobbleSeconds, angle => Glass.LocalAngles = new(0, 0, angle));
    }

    /// From green over yellow to red.
    private void Drain(float left) => (Ring.Fill, Ring.Color) = (left, Color.Hsv(float.Lerp(-0.02f, 0.4f, left), 0.68f, 0.95f));

    private void Go()
    {
        if (!_isShowing) return;
        _isShowing = false;
        Stop();
        _coming = Tween.Fade(JarGroup, 0, FadeSeconds).TiedTo(this).Then(() =>
        {
            Jar.SceneObject.IsActive = false;
            ViewModel!.AnimationCompleted.Execute();
        });
    }

    private void Stop()
    {
        _coming.Stop();
        _ring.Stop();
        _wobble.Stop();
    }
}
