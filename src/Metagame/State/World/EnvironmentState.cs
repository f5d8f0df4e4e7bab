namespace Korrin.Common.Metagame.State;

public sealed class EnvironmentState
{
    public TimeMode? TimeMode
    {
        get;
        set => field = value is { } mode && Enum.IsDefined(mode) ? value : null;
    }
}
