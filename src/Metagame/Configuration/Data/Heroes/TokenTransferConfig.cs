namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class TokenTransferConfig
{
    /// By how much an enemy must stand better to take over another's turn.
    public float TokenTransferCost;
}
