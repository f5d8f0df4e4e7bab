namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class TokenTransferConfig
{
    /// How much better an enemy must be placed to take over another's attack token.
    public float TokenTransferCost;
}
