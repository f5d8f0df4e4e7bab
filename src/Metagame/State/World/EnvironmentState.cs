namespace Korrin.Common.Metagame.State;

public sealed class EnvironmentState
{
    public TimeMode? TimeMode
    {
        get;
        set => field = value is { } mode && Enum.IsDefined(mode) ? value : null;
    }

    /// Scenes that switch between day and night at each visit, and will be at night next time.
    public List<string> ScenesDueAtNight { get; set; } = [];
}
