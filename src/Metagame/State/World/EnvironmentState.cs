namespace Korrin.Common.Metagame.State;

public sealed class EnvironmentState
{
    public TimeMode? TimeMode
    {
        get;
        set => field = value is { } mode && Enum.IsDefined(mode) ? value : null;
    }

    /// Scenes with two lights of their own where it will be night next time.
    public List<string> ScenesDueAtNight { get; set; } = [];
}
