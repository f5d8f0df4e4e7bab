namespace Korrin.Common.Metagame.Configuration;

/// One area of the configuration as services see it. It asks for the configuration anew each time and keeps nothing.
public abstract class ConfigurationFacade
{
    private readonly IGameConfigProvider _gameConfigProvider;

    protected ConfigurationFacade(IGameConfigProvider gameConfigProvider)
    {
        AssertUtils.NotNull(gameConfigProvider, nameof(gameConfigProvider));
        _gameConfigProvider = gameConfigProvider;
    }

    protected GameConfig Config => _gameConfigProvider.Get();
}
