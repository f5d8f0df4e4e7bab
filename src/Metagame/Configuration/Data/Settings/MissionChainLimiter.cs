namespace Korrin.Common.Metagame.Configuration;

/// How far a chain may be played.
public sealed class MissionChainLimiter
{
    public MissionChainId chainId = null!;
    public int lastAvailableMission;
}
