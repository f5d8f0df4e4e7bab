namespace Korrin.Infrastructure;

/// Builds the configuration on first use; from then on it stands for the whole run.
public sealed class GameConfigProvider : IGameConfigProvider, IGameConfigVersionProvider
{
    private readonly IConfigProviderService _configProviderService;
    private readonly IGameConfigModifier _gameConfigModifier;
    private GameConfig? _config;

    public GameConfigProvider(IConfigProviderService configProviderService, IGameConfigModifier gameConfigModifier)
    {
        AssertUtils.NotNull(configProviderService, nameof(configProviderService));
        AssertUtils.NotNull(gameConfigModifier, nameof(gameConfigModifier));
        _configProviderService = configProviderService;
        _gameConfigModifier = gameConfigModifier;
    }

    public bool IsRemoteVersion { get; private set; }

    public string GetVersion() => Get().Version;

    public GameConfig Get()
    {
        if (_config is not null)
            return _config;
        (_config, IsRemoteVersion) = _gameConfigModifier.Modify(_configProviderService.Get<GameConfig>()!);
        _config.BuildIndexes();
        return _config;
    }
}
