namespace Korrin.World;

/// Knows whether the player has asked for day or night, also after the next start.
public interface IEnvironmentService
{
    TimeMode CurrentTimeMode { get; }

    /// Asks for night by day, and for day by night.
    void RequestNextTimeMode();

    /// Day and night take turns in a scene that has two lights of its own: each time one comes it is the other, and day at first.
    TimeMode RequestNextTimeMode(SceneId scene);
}

public sealed class EnvironmentService(IGameStateStorage gameStateStorage, ITimeModeProvider timeModeProvider) : IEnvironmentService
{
    private const TimeMode DefaultTimeMode = TimeMode.Day;

    public TimeMode CurrentTimeMode { get; private set; } = DefaultTimeMode;

    public void RequestNextTimeMode()
    {
        var environment = gameStateStorage.Get().Environment;
        // The hours have gone on since the player last asked.
        var now = timeModeProvider.TimeModeSystem?.ActiveTimeMode ?? environment.TimeMode;
        CurrentTimeMode = now == TimeMode.Day ? TimeMode.Night : TimeMode.Day;
        environment.TimeMode = CurrentTimeMode;
        gameStateStorage.Save();
    }

    public TimeMode RequestNextTimeMode(SceneId scene)
    {
        var dueAtNight = gameStateStorage.Get().Environment.ScenesDueAtNight;
        var isNight = dueAtNight.Remove(scene.ToString()!);
        if (!isNight)
            dueAtNight.Add(scene.ToString()!);
        gameStateStorage.Save();
        return isNight ? TimeMode.Night : TimeMode.Day;
    }
}
