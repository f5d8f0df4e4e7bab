namespace DefaultUtils;

/// Keeps copies of one template for use again. A used one is active, a waiting one is not.
public abstract class SimplePool<T> : SceneComponent
    where T : SceneComponent
{
    private readonly List<T> _pool = [];

    public required T Prefab { get; init; }

    /// Makes the first copies when the pool itself is created.
    public bool InitOnStart { get; init; }
    public int CountInstancedObjectsOnStart { get; init; }

    public IReadOnlyList<T> Pool => _pool;
    public List<T> Active => _pool.FindAll(IsActive);

    protected override void OnCreated() => Init();

    public void Init()
    {
        if (InitOnStart)
            InitDefault();
    }

    public void InitDefault()
    {
        for (var i = 0; i < CountInstancedObjectsOnStart; i++)
            Instantiate().SceneObject.IsActive = false;
    }

    /// Makes one more copy.
    public abstract T Instantiate();

    /// Takes out the copy that has waited longest, or a new one.
    public virtual T Spawn()
    {
        ClearAllEmptyObjects();
        var index = _pool.FindIndex(item => !item.SceneObject.IsActiveInScene);
        var item = index < 0 ? Instantiate() : _pool[index];
        if (index >= 0)
            _pool.RemoveAt(index);
        item.SceneObject.IsActive = true;
        return item;
    }

    /// Takes out a copy and puts it at a place. The copy is already active when it is put there.
    public virtual T Spawn(Vector3 pos, Quaternion rot)
    {
        var item = Spawn();
        item.Transform.Place = new(pos, rot);
        return item;
    }

    public virtual void Despawn(T? o)
    {
        if (!o.IsAlive)
        {
            ClearAllEmptyObjects();
            return;
        }
        o.SceneObject.IsActive = false;
        Keep(o);
    }

    /// Removes destroyed copies from the list.
    public void ClearAllEmptyObjects() => _pool.RemoveAll(item => !item.IsAlive);

    /// Takes back all that are listed and in use.
    public void ClearScene()
    {
        foreach (var item in Active)
            Despawn(item);
    }

    public virtual void Reset() => ClearScene();

    protected void Keep(T item)
    {
        if (!_pool.Contains(item))
            _pool.Add(item);
    }

    protected void Forget(T item) => _pool.Remove(item);

    protected static bool IsActive(T item) => item.IsAlive && item.SceneObject.IsActiveInScene;
}
