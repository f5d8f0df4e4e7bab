namespace Korrin.Infrastructure;

/// The one way in which the game loads and unloads scenes.
public interface ISceneLoadService
{
    event Action<SceneId>? OnSceneLoaded;
    event Action<SceneId>? OnSceneUnloaded;

    /// In order of loading.
    IReadOnlyList<SceneId> LoadedScenes { get; }
    bool IsSceneLoading { get; }
    SceneId? LastLoaded { get; }

    /// Behind a dark screen, without waiting. Whoever asked for it lights the screen again.
    void Load(SceneId sceneId);

    /// Replaces all scenes; does nothing when it is there already.
    Task LoadAsync(SceneId sceneId);

    /// Adds a place to the main scene.
    Task LoadAdditiveAsync(string name);

    /// The component must be on a root of the scene.
    Task<T> LoadAdditiveAndGetComponentAsync<T>(string name)
        where T : class;
    Task UnloadAsync(string name);
    Task UnloadAllAdditiveAsync();
    bool IsLoaded(SceneId sceneId);
}
