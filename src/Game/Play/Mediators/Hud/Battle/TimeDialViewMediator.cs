using R3;

namespace Korrin.UI.ViewMediators;

/// The city's clock, in places where time passes, and the button that switches between day and night, unless a mission has set the time.
public sealed class TimeDialViewMediator(ITimeModeProvider timeModeProvider, IEnvironmentService environment) : IBattleScreenPart
{
    private readonly List<IDisposable> _listeners = [];
    private readonly CoroutineContainer _waiting = new();
    private BattleScreenViewModel _screen = null!;

    public void Begin(BattleScreenViewModel screen)
    {
        _screen = screen;
        screen.DayTimeToggle.Click.AddListener(ChangeTime);
    }

    public void Enable() => _waiting.Start(ShowTime());

    public void Disable()
    {
        _waiting.Stop();
        _listeners.DisposeAll();
    }

    private Routine ShowTime()
    {
        _screen.TimeDialEnabled.Value = false;
        yield return Wait.Until(() => timeModeProvider.TimeModeSystem is ContinuousTimeModeSystem);
        var city = (ContinuousTimeModeSystem)timeModeProvider.TimeModeSystem!;
        _screen.TimeDialEnabled.Value = true;
        _listeners.Add(
            city.CurrentTime.Subscribe(time =>
            {
                _screen.CurrentTimeDial.Value = (float)time.TimeOfDay.TotalHours;
                _screen.CurrentTimeText.Value = time.TimeOfDay;
            })
        );
        _listeners.Add(city.DayTimeMode.Subscribe(mode => _screen.DayTimeToggle.IsEnable.Value = mode == TimeMode.Night));
        _listeners.Add(city.IsHeld.Subscribe(isHeld => _screen.DayTimeToggle.CanChange.Value = !isHeld));
    }

    private void ChangeTime()
    {
        environment.RequestNextTimeMode();
        timeModeProvider.TimeModeSystem?.SetTimeMode(environment.CurrentTimeMode);
    }
}
