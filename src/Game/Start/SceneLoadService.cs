/*
 * Replaces the main scene or adds scenes to it, both through the private Load, which waits for a
 * scene's content before the scene counts as loaded. The public Load is the guarded way in: it
 * runs LoadAsync behind the fade and sets IsSceneLoading, which LoadAsync itself doesn't check.
 * _additive decides whether a named scene must be loaded or can be unloaded, and _loaded takes the
 * ids in the order of loading. The begin signals come before the work and the loaded and unloaded
 * signals after it.
 */
using Korrin.UI;

namespace Korrin.Infrastructure;

/// Loads the main scene and the scenes that are added to it, and fires a signal at each step. A weak device may get a lighter scene under
/// the same id.
public sealed class SceneLoadService(
    ISignalObserver signalObserver,
    IFadePopupService fadePopupService,
    IQualitySettingsConfiguration qualitySettings,
    IPerformanceService performanceService
) : ISceneLoadService
{
    private const string Category = "SceneLoader";

    /// <summary>
    /// The root objects of each added scene by its name, kept so that components can be looked up
    /// in them later.
    /// </summary>
    private readonly Dictionary<string, List<SceneObject>> _additive = [];
    private readonly List<SceneId> _loaded = [];

    public event Action<SceneId>? OnSceneLoaded;
    public event Action<SceneId>? OnSceneUnloaded;

    public IReadOnlyList<SceneId> LoadedScenes => _loaded;
    public bool IsSceneLoading { get; private set; }
    public SceneId? LastLoaded => _loaded.LastOrDefault();

    public void Load(SceneId sceneId)
    {
        // A call during such a load is dropped, not queued. The flag is set before the first await
        // in LoadBehindFade, so even a second call in the same frame finds it.
        if (!IsSceneLoading)
            LoadBehindFade(sceneId).Forget();
    }

    public async Task LoadAsync(SceneId sceneId)
    {
        var name = sceneId.ToString() ?? "";
        // No signal is fired when the scene is active already, so a caller must not count on a
        // SceneLoadedSignal after each call.
        if (Scenes.Active.Name == name)
            return;
        signalObserver.Fire(new BeginLoadSceneSignal(name));
        signalObserver.Fire(new LeaveSceneSignal());
        TechFunnelLogger.WriteEventOnes("LoadScene.Begin");
        await Load(sceneId, isAdditive: false);
        // All added scenes have gone with the old main scene.
        _additive.Clear();
        TechFunnelLogger.WriteEventOnes("LoadScene.End");
        signalObserver.Fire(new SceneLoadedSignal(name, false));
    }

    public async Task LoadAdditiveAsync(string name)
    {
        signalObserver.Fire(new BeginLoadSceneSignal(name));
        // A scene that is there already isn't loaded again, but the begin and loaded signals are
        // fired for it all the same.
        if (!_additive.ContainsKey(name))
        {
            var scene = await Load(new SceneId(name), isAdditive: true);
            Category.LogWithCategory("Loaded additive " + name);
            _additive.Add(name, [.. scene.Roots]);
        }
        signalObserver.Fire(new SceneLoadedSignal(name, true));
    }

    public async Task<T> LoadAdditiveAndGetComponentAsync<T>(string name)
        where T : class
    {
        await LoadAdditiveAsync(name);
        // Takes the first root that yields a T. The same exception covers a scene that is no
        // longer registered and one without the component.
        return _additive.GetValueOrDefault(name)?.Select(root => root.Find<T>()).FirstOrDefault(found => found is not null)
            ?? throw new InvalidOperationException($"Component [{typeof(T).Name}] not found in scene [{name}]");
    }

    public async Task UnloadAsync(string name)
    {
        // Removing the name first makes a second call for it return at once, even while the first
        // is still unloading. Names that were not added, such as the main scene's, are ignored
        // without a signal.
        if (!_additive.Remove(name))
            return;
        signalObserver.Fire(new BeginUnloadSceneSignal(name));
        var sceneId = new SceneId(name);
        await Scenes.Unload(FileOf(sceneId));
        _loaded.Remove(sceneId);
        OnSceneUnloaded?.Invoke(sceneId);
        // Comes after the unloading, because the scene's assets are in use until then.
        await ResourcesUtility.UnloadUnusedAssets();
        Category.LogWithCategory("Unloaded " + name);
        signalObserver.Fire(new SceneUnloadedSignal(name));
    }

    public async Task UnloadAllAdditiveAsync()
    {
        // Loops over a copy of the names, because UnloadAsync removes each from _additive.
        foreach (var name in _additive.Keys.ToList())
            await UnloadAsync(name);
    }

    public bool IsLoaded(SceneId sceneId) => _loaded.Contains(sceneId);

    private async Task<Scene> Load(SceneId sceneId, bool isAdditive)
    {
        var scene = await Scenes.Load(FileOf(sceneId), isAdditive);
        // The roots are copied, since their list could change during the awaits. One content that
        // never gets ready holds up the whole load.
        foreach (var root in scene.Roots.ToArray())
        foreach (var content in root.FindAll<ISceneContent>(In.Children))
            await content.Ready;
        // Added before the event, so that a handler which calls IsLoaded gets true.
        _loaded.Add(sceneId);
        OnSceneLoaded?.Invoke(sceneId);
        return scene;
    }

    /// <summary>
    /// Only the file differs on a weak device: lists, events and signals keep the id that was asked
    /// for. The lighter file needs the setting, the level Low and an entry for this id; if that
    /// entry is null, the normal file is used.
    /// </summary>
    private string FileOf(SceneId sceneId) =>
        qualitySettings.IsLowQualitySceneFallbackEnabled
        && performanceService.CurrentQualityLevel == QualityLevel.Low
        && qualitySettings.TryGetLowQualitySceneFallback(sceneId, out var lighter)
            ? (lighter ?? sceneId).ToString()!
            : sceneId.ToString()!;

    private async Task LoadBehindFade(SceneId sceneId)
    {
        IsSceneLoading = true;
        try
        {
            signalObserver.Fire(new HideNotificationsSignal());
            await fadePopupService.ShowAsync();
            await ResourcesUtility.UnloadUnusedAssets();
            await Wait.Frame;
            await LoadAsync(sceneId);
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
            // Only a failure lifts the fade here; after a success it is still shown when this
            // method ends. The error stops here too, as Load doesn't await the task.
            await fadePopupService.HideAsync();
        }
        finally
        {
            IsSceneLoading = false;
        }
    }
}
