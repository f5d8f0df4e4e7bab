/*
 * Tracks registered scene objects in one set per rarity, and destroys them all on LeaveSceneSignal
 * or on a direct call. The subscription lasts from Initialize to Dispose.
 */
namespace Korrin.World;

/// Knows the suitcases that lie about.
public interface ISuitcasesService
{
    void RegisterSuitcase(Rarity rarity, SceneObject suitcase);
    void UnregisterSuitcase(Rarity rarity, SceneObject suitcase);
    void ForceDestroySuitcases();
}

/// Forgets the suitcases when their scene is unloaded. Those in the city stay while the player visits another scene.
public sealed class SuitcasesService(ISignalObservable signalObservable) : ISuitcasesService, IInitialize, IDisposable
{
    private readonly Dictionary<Rarity, HashSet<SceneObject>> _suitcaseStorage = [];

    public void Initialize() => signalObservable.Subscribe<LeaveSceneSignal>(ForceDestroySuitcases);

    public void Dispose() => signalObservable.Unsubscribe<LeaveSceneSignal>(ForceDestroySuitcases);

    public void RegisterSuitcase(Rarity rarity, SceneObject suitcase)
    {
        if (!_suitcaseStorage.TryGetValue(rarity, out var suitcases))
            _suitcaseStorage[rarity] = suitcases = [];
        suitcases.Add(suitcase);
    }

    /// <summary>
    /// The rarity must be the one used to register, or the suitcase stays in its set. An unknown
    /// rarity or suitcase is ignored.
    /// </summary>
    public void UnregisterSuitcase(Rarity rarity, SceneObject suitcase) => _suitcaseStorage.GetValueOrDefault(rarity)?.Remove(suitcase);

    public void ForceDestroySuitcases()
    {
        // The copy is taken and the sets are emptied before anything is destroyed, so an
        // UnregisterSuitcase call during Destroy can't change a collection that is being
        // enumerated.
        SceneObject[] all = [.. _suitcaseStorage.Values.SelectMany(suitcases => suitcases)];
        foreach (var suitcases in _suitcaseStorage.Values)
            suitcases.Clear();
        foreach (var suitcase in all)
            suitcase.Destroy();
    }
}
