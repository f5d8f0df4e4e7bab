using System.Globalization;
using R3;

namespace Korrin.UI;

/// The clock of a mission, and the clock of a challenge. Times are seconds.
public sealed class TimerPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<float> Time { get; } = new();

    /// Seconds since the start.
    public ReactiveProperty<float> Duration { get; } = new();
    public ReactiveProperty<float> ChallengeTime { get; } = new();
    public ReactiveProperty<bool> IsActive { get; } = new();
    public ReactiveProperty<bool> IsChallengeTimerActive { get; } = new();

    /// A term; while it is null, the challenge's clock is hidden.
    public ReactiveProperty<string?> ChallengeTimerDescription { get; } = new();
}

public sealed class TimerPopupView : PopupViewBase<TimerPopupViewModel>
{
    /// From this many remaining seconds on, the mission's clock is red, beats and ticks.
    public const float WarningSeconds = 10;

    private static readonly CultureInfo Plain = CultureInfo.InvariantCulture;

    private int _lastTick;

    public required SceneObject TimerRoot { get; init; }
    public required Label TimerLabel { get; init; }

    /// A bar for the remaining time, and the object that is shown for the last seconds.
    public required ValueBar Share { get; init; }
    public required SceneObject Hot { get; init; }
    public required SceneObject Alarm { get; init; }
    public required ClipPlayer TimerAnimation { get; init; }
    public string Below10AnimationName { get; init; } = "Beat";
    public string Below0AnimationName { get; init; } = "Shake";

    /// From this many remaining seconds on, the clock shows hundredths.
    public float DecimalsAfter { get; init; } = 5;
    public required SceneObject ChallengeTimerRoot { get; init; }
    public required Label ChallengeTimerLabel { get; init; }
    public required LocalizedLabel ChallengeTimerDescription { get; init; }

    public override void Hide(Action? completeAction)
    {
        base.Hide(completeAction);
        Rest(TimerLabel);
        Rest(ChallengeTimerLabel);
    }

    public static int Write(float seconds, float decimalsAfter, Span<char> text)
    {
        var isFine = seconds <= decimalsAfter;
        (isFine ? seconds : MathF.Ceiling(seconds)).TryFormat(text, out var length, isFine ? "0.00" : "0", Plain);
        return length;
    }

    protected override void OnBind(TimerPopupViewModel model)
    {
        Follow(model.Time, seconds => ShowTime(seconds, model.Duration.Value));
        Follow(model.ChallengeTime, seconds => Write(ChallengeTimerLabel, seconds, float.MaxValue));
        Follow(model.IsActive, isActive => Switch(TimerRoot, TimerLabel, isActive));
        Follow(model.IsChallengeTimerActive, isActive => Switch(ChallengeTimerRoot, ChallengeTimerLabel, isActive));
        Follow(
            model.ChallengeTimerDescription,
            term =>
            {
                ChallengeTimerDescription.SceneObject.IsActive = !string.IsNullOrEmpty(term);
                if (!string.IsNullOrEmpty(term))
                    ChallengeTimerDescription.SetTermOrRawText(term);
            }
        );
    }

    private static void Write(Label label, float seconds, float decimalsAfter)
    {
        Span<char> text = stackalloc char[16];
        label.SetText(text[..Write(seconds, decimalsAfter, text)]);
    }

    private void ShowTime(float seconds, float duration)
    {
        Write(TimerLabel, seconds, DecimalsAfter);
        Share.Set(duration > 0 ? (seconds / duration).Clamped01 : 0);
        var isHot = seconds <= WarningSeconds;
        Tick(isHot ? (int)MathF.Ceiling(seconds) : 0);
        Hot.IsActive = Alarm.IsActive = isHot;
        Share.Color = isHot ? Theme.Danger : Theme.Amber;
        if (seconds > WarningSeconds)
            TimerAnimation.Stop();
        else if (seconds <= 0)
            TimerAnimation.Play(Below0AnimationName);
        else if (!TimerAnimation.IsPlaying)
            TimerAnimation.Play(Below10AnimationName);
    }

    /// Plays a tick for each of the last seconds.
    private void Tick(int second)
    {
        if (second == _lastTick)
            return;
        _lastTick = second;
        if (second > 0 && TimerRoot.IsActiveInScene)
            GlobalAudioPlayer.PlaySFX("TimerTick");
    }

    private void Switch(SceneObject root, Label label, bool isActive)
    {
        Rest(label);
        root.IsActive = isActive;
        if (label == TimerLabel && !isActive)
            Alarm.IsActive = false;
    }

    /// Restores the label's colour and size after a warning.
    private void Rest(Label label)
    {
        if (label == TimerLabel)
            TimerAnimation.Stop();
        label.Transform.LocalScale = Vector3.One;
        label.Color = Color.White;
    }
}
