using R3;

namespace Korrin.World;

/// Whatever decides in a scene whether it is day or night.
public interface ITimeModeSystem
{
    TimeMode ActiveTimeMode { get; set; }
    ReadOnlyReactiveProperty<TimeMode> DayTimeMode { get; }
    void SetTimeMode(TimeMode timeMode);
    void SetPause(bool isPaused);
}

public interface ITimeModeProvider
{
    /// The clock of the scene, which tells day from night; null while no scene has one.
    ITimeModeSystem? TimeModeSystem { get; }
    void RegisterSystem(ITimeModeSystem timeModeSystem);
    void UnRegisterSystem(ITimeModeSystem timeModeSystem);
}

public sealed class TimeModeProvider : ITimeModeProvider
{
    public ITimeModeSystem? TimeModeSystem { get; private set; }

    public void RegisterSystem(ITimeModeSystem timeModeSystem) => TimeModeSystem = timeModeSystem;

    public void UnRegisterSystem(ITimeModeSystem timeModeSystem)
    {
        if (TimeModeSystem == timeModeSystem)
            TimeModeSystem = null;
    }
}
