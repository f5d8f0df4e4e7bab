namespace Korrin.Common.Metagame.Configuration;

/// How far a chain may be played.
public sealed class MissionChainLimiter
{
    public MissionChainId chainId = null!;

    /// The number of the last mission that can be played; the first is 1.
    public int lastAvailableMission;
}
