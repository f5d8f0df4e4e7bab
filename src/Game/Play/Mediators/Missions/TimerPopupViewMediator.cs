namespace Korrin.UI.ViewMediators;

/// Counts down the time of a mission, and that of a challenge when little is left.
public sealed class TimerPopupViewMediator(IWindowModelsFactory windowModelsFactory, ISignalObservable signalBus)
    : IViewMediator,
        INeedInitialize,
        IDisposable
{
    private readonly CoroutineContainer _timerCoroutine = new();
    private readonly CoroutineContainer _challengeCoroutine = new();
    private TimerPopupViewModel _timerViewModel = null!;

    public void Initialize()
    {
        _timerViewModel = windowModelsFactory.BuildFor<TimerPopupViewModel>(this);
        signalBus.Subscribe<SetActiveTimerPopupSignal>(TrySetActive);
        signalBus.Subscribe<SetActiveChallengeTimerPopupSignal>(TrySetActiveChallengeTimer);
    }

    public void Dispose()
    {
        signalBus.Unsubscribe<SetActiveTimerPopupSignal>(TrySetActive);
        signalBus.Unsubscribe<SetActiveChallengeTimerPopupSignal>(TrySetActiveChallengeTimer);
        _timerCoroutine.Stop();
        _challengeCoroutine.Stop();
    }

    public void Enable() => _timerViewModel.Show.Execute(null);

    public void Disable() { }

    private void TrySetActive(SetActiveTimerPopupSignal signal)
    {
        _timerViewModel.Duration.Value = signal.Duration;
        if (signal.State)
            _timerCoroutine.Start(Count(signal.Duration, left => _timerViewModel.Time.Value = left));
        else
            _timerCoroutine.Stop();
        _timerViewModel.IsActive.Value = signal.State;
    }

    private void TrySetActiveChallengeTimer(SetActiveChallengeTimerPopupSignal signal)
    {
        _challengeCoroutine.Stop();
        _timerViewModel.IsChallengeTimerActive.Value = false;
        if (!signal.State)
            return;
        _timerViewModel.ChallengeTimerDescription.Value = signal.ChallengeTimerDescription.ToString();
        _challengeCoroutine.Start(
            Count(
                signal.Duration,
                left =>
                {
                    _timerViewModel.ChallengeTime.Value = left;
                    _timerViewModel.IsChallengeTimerActive.Value = left <= signal.ShowFrom;
                }
            )
        );
    }

    private static Routine Count(float duration, Action<float> tell) =>
        CoroutineExtention.StartLerp(duration, progress => tell(duration * (1 - progress)), null);
}
