namespace Korrin.Visuals;

/// Pools by the exact class of their elements and a key.
public abstract class AbstractPoolsManager<TKey>(Container? services)
    where TKey : notnull
{
    private readonly Dictionary<(Type, TKey), PoolContainer> _pools = [];

    public event Action<AbstractPoolableElement>? OnElementRetrieved;
    public event Action<AbstractPoolableElement>? OnElementReturned;

    /// Lends an element, or null where there is no such pool. The preparation runs while the element still sleeps.
    public T? RetrieveElement<T>(TKey? key, Action<T>? preCreate = null)
        where T : AbstractPoolableElement =>
        RetrieveElement<T, Action<T>?>(key, preCreate, static (element, prepare) => prepare?.Invoke(element));

    /// Lends an element, or null where there is no such pool. To allocate nothing, the preparation is static and gets what it needs as an
    /// argument.
    public T? RetrieveElement<T, TWith>(TKey? key, TWith with, Action<T, TWith> prepare)
        where T : AbstractPoolableElement =>
        key is not null && _pools.TryGetValue((typeof(T), key), out var pool) ? pool.RetrieveElement(with, prepare) : null;

    public void ReturnElement(AbstractPoolableElement element, TKey key) => PoolOf(element.GetType(), key).ReturnElement(element);

    public void ReturnElements<T>(TKey key)
        where T : AbstractPoolableElement => PoolOf(typeof(T), key).ReturnAllElements();

    public List<T> GetActiveElements<T>(TKey key)
        where T : AbstractPoolableElement => PoolOf(typeof(T), key).GetActiveElements<T>();

    public void DestroyElements<T>(TKey key)
        where T : AbstractPoolableElement => PoolOf(typeof(T), key).DestroyElements();

    protected void AddTemplate(TKey key, AbstractPoolableElement template)
    {
        if (!_pools.TryGetValue((template.GetType(), key), out var pool))
        {
            _pools[(template.GetType(), key)] = pool = new(key.ToString()!, services, Make);
            pool.OnElementRetrieved += element => OnElementRetrieved?.Invoke(element);
            pool.OnElementReturned += element => OnElementReturned?.Invoke(element);
        }
        pool.AddElementPrefab(template.SceneObject);
    }

    /// Called for each new copy.
    protected virtual void Make(AbstractPoolableElement element, Container services) { }

    private PoolContainer PoolOf(Type type, TKey key) =>
        _pools.GetValueOrDefault((type, key)) ?? throw new KeyNotFoundException($"There is no pool of {type.Name} '{key}'.");
}
