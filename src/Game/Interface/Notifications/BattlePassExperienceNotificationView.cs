using System.Globalization;
using R3;

namespace Korrin.UI;

/// Shows how experience fills the logbook. The bar runs once for every level, which is a page.
public sealed class BattlePassExperienceNotificationViewModel : NotificationViewModelBase
{
    /// Executed when the bar has reached its value.
    public IActionCommand ShowProgressionAnimationCompleted { get; } = new ActionCommand();
    public IActionCommand ShowLevelUpAnimationCompleted { get; } = new ActionCommand();

    /// Turns to the page of this number.
    public INotifyCommand<int> ShowLevelUpAnimation { get; } = new NotifyCommand<int>();
    public IActionCommand HideNotification { get; } = new ActionCommand();
    public ReactiveProperty<int> TotalExperienceGained { get; } = new();

    /// The bar's start, its end, and the value at which it would be full.
    public ReactiveProperty<int> CurrentLevelExperience { get; } = new();
    public ReactiveProperty<int> CurrentLevelExperienceGained { get; } = new();
    public ReactiveProperty<int> ExperienceForNextLevel { get; } = new();
    public ReactiveProperty<int> CurrentLevel { get; } = new();
}

public sealed class BattlePassExperienceNotificationView : NotificationViewBase<BattlePassExperienceNotificationViewModel>
{
    private const float CountSeconds = 1;
    private const float BarSeconds = 1.2f;
    private const float FlashSeconds = 0.4f;
    private const float PageSize = 1.5f;

    /// The offset from which the gained amount slides down to its place, and to which it returns.
    private static readonly Vector2 AboveGain = new(10, 50);

    private Tween _mainSequence;
    private Vector2? _gainRest;
    private bool _isProgressActive;

    public required Label CurrentLevel { get; init; }
    public required Label CurrentExperience { get; init; }
    public required Picture SliderFill { get; init; }
    public required UiGroup ExperienceWrapper { get; init; }
    public required Label ExperienceText { get; init; }

    private UiGroup Fader => CanvasGroup ?? Get<UiGroup>();

    protected override void OnBind(BattlePassExperienceNotificationViewModel model)
    {
        Obey(model.ShowNotification, () => Run(model));
        Obey(model.ShowLevelUpAnimation, level => Flash(model, level));
        Obey(model.HideNotification, () => Leave(model));
    }

    protected override void OnUnbind()
    {
        _mainSequence.Stop();
        _isProgressActive = false;
    }

    private void Run(BattlePassExperienceNotificationViewModel model)
    {
        _mainSequence.Stop();
        var from = model.CurrentLevelExperience.Value;
        var to = model.CurrentLevelExperienceGained.Value;
        var full = Math.Max(1, model.ExperienceForNextLevel.Value);
        SliderFill.Fill = (float)from / full;
        CurrentExperience.Text = OfPage(from);
        _mainSequence = Tween.InTurn(
            Appear(model),
            Tween.Together(
                CurrentExperience.CounterTween(from, to, CountSeconds, OfPage),
                Tween.Fill(SliderFill, (float)to / full, BarSeconds)
            ),
            Tween.Call(model.ShowProgressionAnimationCompleted.Execute)
        );

        string OfPage(int lines) => string.Create(CultureInfo.InvariantCulture, $"{lines}/{full}");
    }

    private Tween Appear(BattlePassExperienceNotificationViewModel model)
    {
        if (_isProgressActive)
            return Tween.Pause(0);
        _isProgressActive = true;
        Fader.Alpha = 0;
        ShowLevel(model.CurrentLevel.Value);
        ExperienceText.Text = string.Create(CultureInfo.InvariantCulture, $"+{model.TotalExperienceGained.Value}");
        var gain = ExperienceWrapper.Get<UiBox>();
        _gainRest ??= gain.Offset;
        ExperienceWrapper.Alpha = 0;
        gain.Offset = _gainRest.Value + AboveGain;
        return Tween.InTurn(Tween.Fade(Fader, 1, FadeTime), MoveGain(1, _gainRest.Value));
    }

    private Tween MoveGain(float alpha, Vector2 to) =>
        Tween.Together(Tween.Fade(ExperienceWrapper, alpha, FadeTime), Tween.Slide(ExperienceWrapper.Get<UiBox>(), to, FadeTime));

    private void Flash(BattlePassExperienceNotificationViewModel model, int level)
    {
        _mainSequence.Stop();
        ShowLevel(level);
        CurrentLevel.Transform.LocalScale = new(PageSize);
        var flash = Tween.Together(
            Tween.Fade(SliderFill, 0, FlashSeconds),
            Tween.Scale(CurrentLevel.Transform, Vector3.One, FlashSeconds).With(Ease.BackOut)
        );
        _mainSequence = Tween.InTurn(
            flash,
            Tween.Call(() =>
            {
                SliderFill.Color = SliderFill.Color with { A = 1 };
                SliderFill.Fill = 0;
                model.ShowLevelUpAnimationCompleted.Execute();
            })
        );
    }

    private void Leave(BattlePassExperienceNotificationViewModel model)
    {
        _mainSequence.Stop();
        _mainSequence = Tween.InTurn(
            MoveGain(0, _gainRest!.Value + AboveGain),
            Tween.Fade(Fader, 0, FadeTime),
            Tween.Call(model.NotificationHidden.Execute)
        );
    }

    private void ShowLevel(int level) => CurrentLevel.Text = level.ToString(CultureInfo.InvariantCulture);
}
