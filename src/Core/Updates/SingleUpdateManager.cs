namespace DefaultUtils;

/// Calls objects without a scene object of their own in every frame.
public sealed class SingleUpdateManager : Singletone<SingleUpdateManager>
{
    /// A batched object is called about every so many frames.
    public const int MaxTicksBetweenUpdates = 5;

    private readonly UpdateRegistry<IUpdatable> _updatables = new(360, static (item, delta) => item.OnUpdate(delta));
    private readonly UpdateRegistry<IUpdatable> _batchedUpdatables = new(128, static (item, delta) => item.OnUpdate(delta));
    private readonly UpdateRegistry<IPreLateUpdatable> _preLateUpdatables = new(16, static (item, delta) => item.OnPreLateUpdate(delta));
    private readonly UpdateRegistry<ILateUpdatable> _lateUpdatables = new(256, static (item, delta) => item.OnLateUpdate(delta));
    private int _batchedUpdateIndex;

    public void Add(IUpdatable updatable) => _updatables.Add(updatable);

    public void Remove(IUpdatable updatable) => _updatables.Remove(updatable);

    /// Adds an object that needs its turn only now and then, for costly checks. It gets
    /// the delta of the frame in which it is called, not the time since its last call.
    public void AddBatched(IUpdatable updatable) => _batchedUpdatables.Add(updatable);

    public void RemoveBatched(IUpdatable updatable) => _batchedUpdatables.Remove(updatable);

    public void AddPreLateUpdate(IPreLateUpdatable updatable) => _preLateUpdatables.Add(updatable);

    public void RemovePreLateUpdate(IPreLateUpdatable updatable) => _preLateUpdatables.Remove(updatable);

    public void AddLateUpdate(ILateUpdatable updatable) => _lateUpdatables.Add(updatable);

    public void RemoveLateUpdate(ILateUpdatable updatable) => _lateUpdatables.Remove(updatable);

    protected override void OnFrame()
    {
        _updatables.Merge();
        _updatables.CallAll(Clock.Delta);
        UpdateBatched(Clock.Delta);
    }

    protected override void OnLateFrame()
    {
        _preLateUpdatables.Merge();
        _lateUpdatables.Merge();
        _preLateUpdatables.CallAll(Clock.Delta);
        _lateUpdatables.CallAll(Clock.Delta);
    }

    private void UpdateBatched(float deltaTime)
    {
        _batchedUpdatables.Merge();
        var count = _batchedUpdatables.Count;
        var turns = (count + MaxTicksBetweenUpdates - 1) / MaxTicksBetweenUpdates;
        for (var i = 0; i < turns; i++)
        {
            if (_batchedUpdateIndex >= count)
                _batchedUpdateIndex = 0;
            _batchedUpdatables.Call(_batchedUpdateIndex++, deltaTime);
        }
    }
}
