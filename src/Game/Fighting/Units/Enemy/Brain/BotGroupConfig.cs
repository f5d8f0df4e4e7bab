namespace Korrin.Units;

public interface IBotGroupConfig
{
    BotGroupId GroupId { get; }

    /// The greatest number of simultaneous attackers on one target.
    int MaxAttackers { get; }

    /// Seconds until a used token can be given out again.
    float TokenCooldown { get; }

    /// Seconds until a token that was taken back unused can be given out again.
    float TakeBackTokenCooldown { get; }
}

public sealed record BotGroupConfig : IBotGroupConfig
{
    public BotGroupId GroupId { get; init; } = new();
    public int MaxAttackers { get; init; }
    public float TokenCooldown { get; init; }
    public float TakeBackTokenCooldown { get; init; }
}
