/*
 * Loads the default scenes in sequence and lets other code wait for the end through a flag.
 */
namespace Korrin.Session;

public interface ILocationLoader
{
    Task LoadAllAsync();
    Task WaitUntilAllLoadedAsync(CancellationToken token);
}

/// Loads the scenes that are always there, one after the other.
public sealed class LocationLoader(ISceneLoadService sceneLoader, ILocationConfigurations configurations) : ILocationLoader
{
    private bool _isAllLoaded;

    public async Task LoadAllAsync()
    {
        foreach (var scene in configurations.DefaultScenes)
            await sceneLoader.LoadAdditiveAsync(scene.ToString()!);
        // Set only after the last scene; if a load throws, the flag stays false.
        _isAllLoaded = true;
    }

    /// <summary>
    /// Watches the flag and starts no loading itself, so it may be called before LoadAllAsync.
    /// </summary>
    public async Task WaitUntilAllLoadedAsync(CancellationToken token) => await Wait.Until(() => _isAllLoaded).With(token);
}
