namespace Korrin.Infrastructure;

/// Builds the configuration on first use after the remote data have come; from then on it stands for the whole run.
public sealed class GameConfigProvider : IGameConfigProvider, IGameConfigVersionProvider
{
    private readonly IConfigProviderService _configProviderService;
    private readonly IGameConfigModifier _gameConfigModifier;
    private readonly IRemoteDataService _remoteDataService;
    private GameConfig? _shipped;
    private GameConfig? _config;

    public GameConfigProvider(
        IConfigProviderService configProviderService,
        IGameConfigModifier gameConfigModifier,
        IRemoteDataService remoteDataService
    )
    {
        AssertUtils.NotNull(configProviderService, nameof(configProviderService));
        AssertUtils.NotNull(gameConfigModifier, nameof(gameConfigModifier));
        AssertUtils.NotNull(remoteDataService, nameof(remoteDataService));
        _configProviderService = configProviderService;
        _gameConfigModifier = gameConfigModifier;
        _remoteDataService = remoteDataService;
    }

    public bool IsRemoteVersion { get; private set; }

    public string GetVersion() => Get().Version;

    public GameConfig Get()
    {
        if (_config is not null)
            return _config;
        // Services tick from the first frame on. A call that early must not fix the configuration for the whole run.
        if (!_remoteDataService.IsLoadingFinished)
            return _shipped ??= Indexed(Shipped);
        (var config, IsRemoteVersion) = _gameConfigModifier.Modify(Shipped);
        return _config = Indexed(config);
    }

    private GameConfig Shipped => _configProviderService.Get<GameConfig>()!;

    private static GameConfig Indexed(GameConfig config)
    {
        config.BuildIndexes();
        return config;
    }
}
