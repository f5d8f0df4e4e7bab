/*
 * Shows the daily gift of the battle screen: either the root for collecting or a countdown to the
 * next gift. The model drives the view through its properties and through the StartTimer and
 * StopTimer commands. While the countdown runs, the view asks the model once a second to refresh
 * TimeLeft and then prints it. Disabling the view ends the countdown, and only another StartTimer
 * brings it back.
 */
using System.Globalization;
using R3;

namespace Korrin.UI;

/// Today's gift, or the time until the next one.
public sealed class MainScreenDailyRewardViewModel : ComponentViewModelBase
{
    public ReactiveProperty<TimeSpan> TimeLeft { get; } = new();
    public ReactiveProperty<bool> IsActive { get; } = new();
    public ReactiveProperty<bool> IsReady { get; } = new();
    public IActionCommand StartTimer { get; } = new ActionCommand();
    public IActionCommand StopTimer { get; } = new ActionCommand();
    public IActionCommand Click { get; } = new ActionCommand();
    public IActionCommand UpdateTimer { get; } = new ActionCommand();
}

public sealed class MainScreenDailyRewardView : ComponentViewBase<MainScreenDailyRewardViewModel>
{
    private Routine? _timerCoroutine;

    public required Label Timer { get; init; }
    public required Button Button { get; init; }
    public required SceneObject CollectRoot { get; init; }
    public required SceneObject TimerRoot { get; init; }

    protected override void OnBind(MainScreenDailyRewardViewModel model)
    {
        Follow(model.IsActive, isActive => SceneObject.IsActive = isActive);
        Follow(
            model.IsReady,
            isReady =>
            {
                CollectRoot.IsActive = isReady;
                TimerRoot.IsActive = !isReady;
            }
        );
        OnClick(Button, model.Click);
        Obey(model.StartTimer, StartTimer);
        Obey(model.StopTimer, StopTimer);
    }

    protected override void OnDisabled() => StopTimer();

    private void StartTimer()
    {
        // Ends a running countdown first, so that two routines never write to the label together.
        StopTimer();
        if (!SceneObject.IsActiveInScene)
            return;
        _timerCoroutine = Count();
        StartRoutine(_timerCoroutine);
    }

    private void StopTimer()
    {
        if (_timerCoroutine is not null)
            StopRoutine(_timerCoroutine);
        _timerCoroutine = null;
    }

    private Routine Count()
    {
        while (true)
        {
            // Must come before the read of TimeLeft, because the model refreshes that value in
            // answer to this command.
            ViewModel!.UpdateTimer.Execute();
            var left = ViewModel.TimeLeft.Value;
            // Hours are the total, so a day is not lost: 1 day, 2 hours, 3 minutes and 4 seconds
            // give 26:03:04. Fractions of a second are cut off.
            Timer.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}");
            yield return Wait.RealSeconds(1);
        }
    }
}
