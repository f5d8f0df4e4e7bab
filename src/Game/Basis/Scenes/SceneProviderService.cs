namespace Korrin.Session;

public interface ISceneProviderService
{
    /// The scene that the player is in; null until the first one is loaded.
    SceneId? CurrentSceneId { get; }
    SceneId CurrentMissionSceneId { get; }
}

/// Knows where the game takes place.
public sealed class SceneProviderService(ISignalObservable signalObservable, ILocationConfigurations locationConfigurations)
    : ISceneProviderService,
        IInitialize,
        IDisposable
{
    public SceneId? CurrentSceneId { get; private set; }
    public SceneId CurrentMissionSceneId => locationConfigurations.DefaultScene;

    public void Initialize() => signalObservable.Subscribe<SceneLoadedSignal>(OnSceneLoaded);

    public void Dispose() => signalObservable.Unsubscribe<SceneLoadedSignal>(OnSceneLoaded);

    private void OnSceneLoaded(SceneLoadedSignal signal)
    {
        if (!signal.IsAdditive)
            CurrentSceneId = new(signal.SceneName);
    }
}
