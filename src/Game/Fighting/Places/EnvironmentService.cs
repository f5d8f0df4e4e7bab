namespace Korrin.World;

/// Stores whether the player has asked for day or night, also for the next start.
public interface IEnvironmentService
{
    /// The mode that the player last asked for since the game was started; day before that. `ITimeModeProvider` knows the mode in force
    /// now.
    TimeMode CurrentTimeMode { get; }

    /// Requests night by day, and day by night.
    void RequestNextTimeMode();

    /// For scenes with two fixed lights: each visit uses the other one, beginning with day.
    TimeMode RequestNextTimeMode(SceneId scene);
}

public sealed class EnvironmentService(IGameStateStorage gameStateStorage, ITimeModeProvider timeModeProvider) : IEnvironmentService
{
    private const TimeMode DefaultTimeMode = TimeMode.Day;

    public TimeMode CurrentTimeMode { get; private set; } = DefaultTimeMode;

    public void RequestNextTimeMode()
    {
        var environment = gameStateStorage.Get().Environment;
        // The time may have changed since the player's last request.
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
