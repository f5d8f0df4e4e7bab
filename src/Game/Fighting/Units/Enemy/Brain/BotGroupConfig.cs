namespace Korrin.Units;

public interface IBotGroupConfig
{
    BotGroupId GroupId { get; }

    /// At once, for one target.
    int MaxAttackers { get; }

    /// Seconds until a used turn can be given again.
    float TokenCooldown { get; }

    /// The same for a turn that was taken back before it was used.
    float TakeBackTokenCooldown { get; }
}

public sealed record BotGroupConfig : IBotGroupConfig
{
    public BotGroupId GroupId { get; init; } = new();
    public int MaxAttackers { get; init; }
    public float TokenCooldown { get; init; }
    public float TakeBackTokenCooldown { get; init; }
}
