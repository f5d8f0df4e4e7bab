namespace Korrin.Common.Metagame.Configuration;

public interface ITokenTransferConfiguration
{
    float TokenTransferCost { get; }
}

public sealed class TokenTransferConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ITokenTransferConfiguration
{
    public float TokenTransferCost => Config.TokenTransferConfig.TokenTransferCost;
}
