namespace Korrin.Units;

public interface IBotGroupConfig
{
    BotGroupId GroupId { get; }

    /// How many may attack one target at once.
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
