namespace Korrin.Units;

/// Creates, updates and removes summons.
public interface ISummonsManager
{
    void Spawn<TModel>(Vector3 position, Quaternion rotation, TModel model, IUnit owner)
        where TModel : ISummonModel;

    /// Whether a summon with this type of model is in the world.
    bool Has<TModel>()
        where TModel : ISummonModel;

    /// Removes all summons with this type of model.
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
        // Each summon needs a unique name, because the attributes that it applies to units contain the name.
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
            // A summon's update may remove others, so the list may be shorter by now.
            if (i >= _summons.Count)
                continue;
            if (_summons[i].IsNeedDestroy)
                Destroy(_summons[i]);
            else
                _summons[i].Tick(Clock.Delta);
        }
    }

    public bool Has<TModel>()
        where TModel : ISummonModel => _summons.Exists(static summon => summon is IInitializableSummon<TModel>);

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
