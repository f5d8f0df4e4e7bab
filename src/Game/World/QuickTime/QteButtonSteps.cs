/*
 * Runs a button that the player taps or holds until its fill reaches 1. OnStart puts a new button
 * into the popup and starts the Decay coroutine, which changes the fill frame by frame; taps go
 * through SetFill as well. A full button ends the step in SetFill, and a lack of time ends it in
 * Decay. Both ways, and Stop, lead to Finish, which turns input off and starts the Hide coroutine.
 * The button therefore outlives the step until Remove takes it out of the popup.
 */
namespace Korrin.World;

public interface IQteButtonConfiguration : IQuickTimeEventStepConfiguration
{
    Sprite? Icon { get; }

    /// The button's position, from the middle of the screen.
    Vector2 ScreenSpacePosition { get; }

    /// In real seconds.
    float MaxDuration { get; }

    /// The share of the whole that is lost each second.
    float DecaySpeed { get; }

    /// Seconds that the button stays, and seconds in which it fades.
    float HideDelay { get; }
    float HideDuration { get; }
}

/// A button to tap until it is full.
public sealed record QteButtonStepConfiguration : IQteButtonConfiguration
{
    public Sprite? Icon { get; init; }
    public Vector2 ScreenSpacePosition { get; init; }
    public float MaxDuration { get; init; } = 5;
    public float DecaySpeed { get; init; } = 0.25f;
    public float OneTapFillAmount { get; init; } = 0.2f;
    public float HideDelay { get; init; } = 0.4f;
    public float HideDuration { get; init; } = 0.3f;

    /// The button shows no animation when the player was too slow.
    public bool DisableFailAnimation { get; init; }
}

/// A button to hold until it is full.
public sealed record QteHoldButtonStepConfiguration : IQteButtonConfiguration
{
    public Sprite? Icon { get; init; }
    public Vector2 ScreenSpacePosition { get; init; }

    /// Seconds for the step; 0 or less for no limit.
    public float MaxDuration { get; init; } = 6;
    public float DecaySpeed { get; init; } = 0.4f;
    public float IncreaseSpeed { get; init; } = 0.5f;

    /// The step doesn't end when the button is full.
    public bool IgnoreComplete { get; init; }
    public float HideDelay { get; init; } = 0.4f;
    public float HideDuration { get; init; } = 0.3f;
}

/// One button on the screen that fills and empties. It uses real time, because the game may be paused.
public abstract class AbstractQteButtonStep<TConfig>(TConfig config, IPopupProvider popupProvider) : AbstractQteStep<TConfig>(config)
    where TConfig : IQteButtonConfiguration
{
    private readonly CoroutineContainer _decay = new();
    private readonly CoroutineContainer _hide = new();
    private QuickTimeEventsPopupViewModel? _popup;

    public override float Impact => 1;

    protected QTEButtonViewModel? Button { get; private set; }
    protected float Fill { get; private set; }
    protected abstract bool WantsTaps { get; }
    protected virtual bool EndsWhenFull => true;
    protected virtual bool LooksWellWhenFailed => false;
    protected virtual bool HasTimeLimit => true;

    protected override void OnStart()
    {
        Fill = 0;
        // A restart can come while the old button is still fading. Hide works on whatever Button
        // holds, so if it went on it would fade and remove the new one.
        _hide.Stop();
        _popup ??= popupProvider.Get<QuickTimeEventsPopupViewModel>(asSingle: true);
        Remove();
        Button = new()
        {
            Position = { Value = Config.ScreenSpacePosition },
            Visibility = { Value = 1 },
            IsActiveTap = { Value = WantsTaps },
            IsActiveHold = { Value = !WantsTaps },
            Icon = { Value = Config.Icon },
        };
        _popup.Buttons.Add(Button);
        Listen(Button, true);
        _decay.Start(Decay());
    }

    protected override void OnStop() => Finish();

    /// <summary>
    /// Called with true when the button is created and with false in Finish, so each handler added
    /// must be removed here again.
    /// </summary>
    protected abstract void Listen(QTEButtonViewModel button, bool isOn);

    /// The change in one frame, as a share of the whole.
    protected abstract float ChangeOver(float seconds);

    protected void SetFill(float value)
    {
        // A tap of 0.2 at a fill of 0.9 gives 1.1, which is cut to 1 and counts as full. Decay
        // can't push it below 0.
        Fill = value.Clamped01;
        Report(Fill);
        // If EndsWhenFull is false, a full button goes on, and only the time limit or Stop can end
        // it.
        if (Fill < 1 || !EndsWhenFull)
            return;
        // The button is closed before the event is raised, because a listener may start another
        // step, or this one again, within the call.
        EndWith(1, looksWell: true);
        CompleteStep();
    }

    private Routine Decay()
    {
        for (var elapsed = 0f; ; )
        {
            Button!.Progress.Value = Fill;
            // Waits one frame at least, and longer while the popup is away. Those frames change
            // neither the fill nor the elapsed time.
            do yield return Wait.Frame;
            while (_popup!.IsAway);
            SetFill(Fill + ChangeOver(Clock.RealDelta));
            // SetFill may just have completed the step. Without this check the time limit could
            // still fail it, so in a frame where both happen, success wins.
            if (State != QuickTimeEventStepState.Running)
                yield break;
            elapsed += Clock.RealDelta;
            if (!HasTimeLimit || elapsed < Config.MaxDuration)
                continue;
            EndWith(0, LooksWellWhenFailed);
            FailStep();
            yield break;
        }
    }

    private void EndWith(float progress, bool looksWell)
    {
        // Finish leaves Button set, so the last progress and the animation still reach it.
        Finish();
        Button?.Progress.Value = progress;
        Button?.PlayCompleteAnimation.Execute(looksWell);
    }

    private void Finish()
    {
        // There is no button before the first start or after the fade. QuickTimeEvent.Stop also
        // stops completed steps, so this case is normal.
        if (Button is null)
            return;
        Button.IsActiveTap.Value = Button.IsActiveHold.Value = false;
        Listen(Button, false);
        _decay.Stop();
        _hide.Start(Hide());
    }

    private Routine Hide()
    {
        yield return Wait.Seconds(Config.HideDelay);
        // With a duration of 0.3 the visibility is 0.5 after 0.15 seconds. A duration of 0 skips
        // the loop, so nothing is divided by zero.
        for (var time = 0f; time < Config.HideDuration; time += Clock.Delta)
        {
            Button!.Visibility.Value = 1 - time / Config.HideDuration;
            yield return Wait.Frame;
        }
        Remove();
    }

    private void Remove()
    {
        // The popup can't be null here, because OnStart gets it before it creates a button.
        if (Button is not null)
            _popup!.Buttons.Remove(Button);
        Button = null;
    }
}

public sealed class QteButtonStep(QteButtonStepConfiguration config, IPopupProvider popupProvider)
    : AbstractQteButtonStep<QteButtonStepConfiguration>(config, popupProvider)
{
    protected override bool WantsTaps => true;
    protected override bool LooksWellWhenFailed => Config.DisableFailAnimation;

    protected override void Listen(QTEButtonViewModel button, bool isOn)
    {
        if (isOn)
            button.Click.AddListener(Tap);
        else
            button.Click.RemoveListener(Tap);
    }

    /// <summary>
    /// With the default values a full button is empty after 4 seconds, and the player needs more
    /// than 1.25 taps a second (0.25 / 0.2) to gain anything.
    /// </summary>
    protected override float ChangeOver(float seconds) => -Config.DecaySpeed * seconds;

    private void Tap() => SetFill(Fill + Config.OneTapFillAmount);
}

public sealed class QteHoldButtonStep(QteHoldButtonStepConfiguration config, IPopupProvider popupProvider)
    : AbstractQteButtonStep<QteHoldButtonStepConfiguration>(config, popupProvider)
{
    private bool _isHeld;

    protected override bool WantsTaps => false;
    protected override bool EndsWhenFull => !Config.IgnoreComplete;
    protected override bool HasTimeLimit => Config.MaxDuration > 0;

    protected override void Listen(QTEButtonViewModel button, bool isOn)
    {
        // Cleared when listening starts and when it ends, so a press from an earlier run doesn't
        // fill the next button.
        _isHeld = false;
        if (isOn)
            button.SetButtonState.AddListener(Follow);
        else
            button.SetButtonState.RemoveListener(Follow);
    }

    /// <summary>
    /// With the default values holding fills an empty button in 2 seconds, and letting go empties a
    /// full one in 2.5.
    /// </summary>
    protected override float ChangeOver(float seconds) => (_isHeld ? Config.IncreaseSpeed : -Config.DecaySpeed) * seconds;

    private void Follow(QTEButtonState state) => _isHeld = state == QTEButtonState.Hold;
}
