namespace Korrin.Tests.Configuration;

/// The game's own configuration, loaded once for all tests.
public sealed class ConfigHost : IDisposable, IGameConfigProvider
{
    private readonly EngineHost _host = new(
        new() { IsVirtual = true, Files = new FolderFiles(Path.Combine(AppContext.BaseDirectory, "assets")) }
    );

    public ConfigHost()
    {
        Config = GameConfigFiles.Load();
        Config.BuildIndexes();
    }

    public GameConfig Config { get; }

    public GameConfig Get() => Config;

    public void Dispose() => _host.Dispose();
}
