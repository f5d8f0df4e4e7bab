namespace Korrin.Units;

/// Makes summons, moves them on and takes them away.
public interface ISummonsManager
{
    void Spawn<TModel>(Vector3 position, Quaternion rotation, TModel model, IUnit owner)
        where TModel : ISummonModel;

    /// Takes away all summons with such a model.
    void DestroyAll<TModel>()
        where TModel : ISummonModel;
    void DestroyAll();
}

public sealed class SummonsManager(IGameObjectFactory gameObjectFactory) : ISummonsManager, ITick, INeedCleanup
{
    private readonly List<ISummon> _summons = [];
    private int _spawnedCount;

    public void Spawn<TModel>(Vector3 position, Quaternion rotation, TModel model, IUnit owner)
        where TModel : ISummonModel
    {
        var summoned = gameObjectFactory.Instantiate(model.Template, position, rotation);
        // Each has a name of its own: what a summon does to a unit bears it.
        summoned.Name = $"{summoned.Name}_{_spawnedCount++}";
        var summon = summoned.Get<IInitializableSummon<TModel>>();
        _summons.Add(summon);
        summon.Initialize(model, owner);
    }

    public void Tick()
    {
        if (Clock.Delta == 0)
            return;
        for (var i = _summons.Count - 1; i >= 0; i--)
        {
            // The list may be shorter by now: one may end others.
            if (i >= _summons.Count)
                continue;
            if (_summons[i].IsNeedDestroy)
                Destroy(_summons[i]);
            else
                _summons[i].Tick(Clock.Delta);
        }
    }

    public void DestroyAll<TModel>()
        where TModel : ISummonModel => DestroyAll(static summon => summon is IInitializableSummon<TModel>);

    public void Cleanup() => DestroyAll();

    public void DestroyAll() => DestroyAll(static _ => true);

    private void DestroyAll(Func<ISummon, bool> isMeant)
    {
        foreach (var summon in _summons.Where(isMeant).ToArray())
            Destroy(summon);
    }

    private void Destroy(ISummon summon)
    {
        if (_summons.Remove(summon))
            summon.Destroy();
    }
}
