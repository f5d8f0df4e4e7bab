namespace Korrin.Infrastructure;

/// The one way in which the game loads and unloads scenes.
public interface ISceneLoadService
{
    event Action<SceneId>? OnSceneLoaded;
    event Action<SceneId>? OnSceneUnloaded;

    /// The loaded scenes, in order of loading.
    IReadOnlyList<SceneId> LoadedScenes { get; }
    bool IsSceneLoading { get; }
    SceneId? LastLoaded { get; }

    /// Loads behind a dark screen, without waiting. The caller lights the screen again.
    void Load(SceneId sceneId);

    /// Replaces all scenes. Does nothing when the scene is loaded already.
    Task LoadAsync(SceneId sceneId);

    /// Adds a scene to the main one.
    Task LoadAdditiveAsync(string name);

    /// The component must be on a root of the scene.
    Task<T> LoadAdditiveAndGetComponentAsync<T>(string name)
        where T : class;
    Task UnloadAsync(string name);
    Task UnloadAllAdditiveAsync();
    bool IsLoaded(SceneId sceneId);
}
