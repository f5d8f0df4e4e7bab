namespace Korrin.Session;

public interface IEnvironmentService
{
    TimeMode CurrentTimeMode { get; }
    void RequestNextTimeMode();
}

/// Day and night take turns, also from one start of the game to the next.
public sealed class EnvironmentService(IGameStateStorage gameStateStorage) : IEnvironmentService
{
    public TimeMode CurrentTimeMode { get; private set; } = TimeMode.Day;

    public void RequestNextTimeMode()
    {
        var saved = gameStateStorage.Get().Environment;
        CurrentTimeMode = saved.TimeMode == TimeMode.Day ? TimeMode.Night : TimeMode.Day;
        saved.TimeMode = CurrentTimeMode;
        gameStateStorage.Save();
    }
}
