using System.Runtime.CompilerServices;
using Korrin.Common.Metagame.Configuration.Data;

namespace Korrin.Infrastructure;

/// All configuration that designers write: the metagame's, and every document below Settings. A new document there can be injected by its
/// class or by an interface of its class.
public static class ConfigData
{
    private const string Folder = "Settings";

    private static readonly ConditionalWeakTable<AssetStore, Task<GameConfig>> Begun = [];

    /// Documents outside of Settings that are asked for soon after.
    private static readonly string[] Others = ["Effects/Effects", "Effects/Things", "Effects/Threads", "World/CameraRig", "UI/Interface"];

    /// Begins to read all documents in the background. `BindConfigs` also works without this call.
    public static void Prepare() => _ = (Game, Assets.MakeAsync(() => (GetSettings(), Others.Select(Assets.Load<object>).ToList())));

    /// The metagame's configuration, which takes as long to read as all the others.
    private static Task<GameConfig> Game => Begun.GetValue(Assets, static assets => assets.MakeAsync(GameConfigFiles.Load));

    public static void BindConfigs(Container container)
    {
        var configs = GetListOfConfigs();
        container.Bind(configs).Named(ConfigTypes.All);
        container.Bind<ConfigProviderService>().Under<IConfigProviderService>();
        foreach (var (type, config) in configs)
            if (type != typeof(GameConfig))
                container.Bind(config!); // GameConfig may still change with remote data: use IGameConfigProvider
    }

    private static List<(Type Type, object? Config)> GetListOfConfigs()
    {
        var game = Game;
        var settings = GetSettings();
        return [(typeof(GameConfig), game.GetAwaiter().GetResult()), .. settings.Select(config => (config.GetType(), (object?)config))];
    }

    private static List<Asset> GetSettings() => [.. Assets.List(Folder).Select(Assets.Load<Asset>)];
}
