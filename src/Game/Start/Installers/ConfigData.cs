using Korrin.Common.Metagame.Configuration.Data;

namespace Korrin.Infrastructure;

/// What designers have settled for the whole game: the metagame's configuration, and every document below Settings.
/// Whoever needs a new one adds a document, and gets it by its class or by an interface of its class.
public static class ConfigData
{
    private const string Folder = "Settings";

    public static void BindConfigs(Container container)
    {
        var configs = GetListOfConfigs();
        container.Bind(configs).Named(ConfigTypes.All);
        container.Bind<ConfigProviderService>().Under<IConfigProviderService>();
        foreach (var (type, config) in configs)
            if (type != typeof(GameConfig)) container.Bind(config!); // that one may still be changed from afar: ask IGameConfigProvider
    }

    private static List<(Type Type, object? Config)> GetListOfConfigs()
    {
        var game = Assets.MakeAsync(GameConfigFiles.Load); // beside the others, for it is as long as all of them
        var settings = Assets.List(Folder).Select(Assets.Load<Asset>).ToList();
        return [(typeof(GameConfig), game.GetAwaiter().GetResult()), .. settings.Select(config => (config.GetType(), (object?)config))];
    }
}
