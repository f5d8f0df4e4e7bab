namespace Korrin.Common.Metagame.Configuration;

public interface IGameConfiguration
{
    /// The content that a new game is given.
    ContentPackId GetInitialContentPack();
}

public sealed class GameConfiguration(IGameConfigProvider gameConfigProvider) : ConfigurationFacade(gameConfigProvider), IGameConfiguration
{
    public ContentPackId GetInitialContentPack() => Config.StartGameContentPackId;
}
