using R3;

namespace Korrin.World;

/// Decides in a scene whether it is day or night.
public interface ITimeModeSystem
{
    TimeMode ActiveTimeMode { get; set; }

    /// Always the same value as `ActiveTimeMode`. Subscribe to this one to follow each change.
    ReadOnlyReactiveProperty<TimeMode> DayTimeMode { get; }
    void SetTimeMode(TimeMode timeMode);
    void SetPause(bool isPaused);
}

public interface ITimeModeProvider
{
    /// The day and night system of the scene; null while no scene has one.
    ITimeModeSystem? TimeModeSystem { get; }
    void RegisterSystem(ITimeModeSystem timeModeSystem);
    void UnRegisterSystem(ITimeModeSystem timeModeSystem);
}

/// The system that registered last decides until its scene is unloaded.
public sealed class TimeModeProvider : ITimeModeProvider
{
    private readonly List<ITimeModeSystem> _systems = [];

    public ITimeModeSystem? TimeModeSystem => _systems.LastOrDefault();

    public void RegisterSystem(ITimeModeSystem timeModeSystem)
    {
        _systems.Remove(timeModeSystem);
        _systems.Add(timeModeSystem);
    }

    public void UnRegisterSystem(ITimeModeSystem timeModeSystem) => _systems.Remove(timeModeSystem);
}
