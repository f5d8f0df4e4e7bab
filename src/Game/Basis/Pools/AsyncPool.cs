/*
 * Lends out copies of a template and takes them back for reuse. A stack holds the free copies, and
 * a dictionary knows every copy and whether it is out. Taking one pops the stack or makes a new
 * copy; returning one puts it away and pushes it back. Elements that are IPoolable are told about
 * each step. The work is done before each method returns, so the tasks are already completed.
 */
namespace Korrin.Infrastructure;

public interface IAsyncPool
{
    Task LoadAsset();

    /// Makes copies until there are so many in all.
    Task Prewarm(int instancesCount);
    Task<T?> GetInstanceAsync<T>(Vector3 position, Quaternion rotation)
        where T : class;
    Task ReturnInstanceAsync<T>(T? instance)
        where T : class;
}

/// Copies of one template, for reuse. The copy that was returned last is used first.
public sealed class AsyncPool<TElement> : IAsyncPool
    where TElement : SceneComponent
{
    private readonly IGameObjectFactory _gameObjectFactory;
    private readonly TElement _template;
    private readonly string _name;
    private readonly bool _injectDependency;
    /// <summary>
    /// Holds only copies whose entry in _instances is false.
    /// </summary>
    private readonly Stack<TElement> _free = [];

    /// All copies that were ever made, and whether they are in use.
    private readonly Dictionary<TElement, bool> _instances = [];

    public AsyncPool(IGameObjectFactory gameObjectFactory, TElement template, string name, bool injectDependency)
    {
        AssertUtils.NotNull(template, name);
        _gameObjectFactory = gameObjectFactory;
        _template = template;
        _name = name;
        _injectDependency = injectDependency;
    }

    /// Nothing to load: the template is there already.
    public Task LoadAsset() => Task.CompletedTask;

    public Task Prewarm(int instancesCount)
    {
        // Copies in use count too: with 3 made and 5 wanted, two more are made; with 5 or more,
        // none.
        while (_instances.Count < instancesCount)
        {
            var made = Make();
            PutAway(made);
            made.Transform.AttachTo(null);
            _free.Push(made);
        }
        return Task.CompletedTask;
    }

    public Task<T?> GetInstanceAsync<T>(Vector3 position, Quaternion rotation)
        where T : class
    {
        // The pool has no upper limit: when no copy is free, another is made.
        if (!_free.TryPop(out var instance))
            instance = Make();
        _instances[instance] = true;
        if (instance is IPoolable poolable)
        {
            // Placed before it is activated, so that it does not become active at its old place.
            instance.Transform.Place = new(position, rotation);
            poolable.Activate();
            poolable.OnRetrieved();
        }
        return Task.FromResult(instance as T);
    }

    public Task ReturnInstanceAsync<T>(T? instance)
        where T : class
    {
        // Null fails this pattern, and so does an object that is not a TElement.
        if (instance is not TElement element)
            DevLogs.LogError($"Attempt return null to pool ({_name})");
        else if (!_instances.TryGetValue(element, out var isOut))
            DevLogs.LogError($"Instance ({element.SceneObject.Name}) not managed by pool ({_name})");
        // An element that was returned twice would be handed out to two users.
        else if (isOut)
        {
            PutAway(element);
            _instances[element] = false;
            _free.Push(element);
        }
        return Task.CompletedTask;
    }

    private static void PutAway(TElement element)
    {
        // Elements that are not IPoolable are left as they are.
        if (element is not IPoolable poolable)
            return;
        // OnReturned comes first, so the element can still clean up before it is deactivated.
        poolable.OnReturned();
        poolable.Deactivate();
    }

    private TElement Make()
    {
        var made = _gameObjectFactory.Instantiate(_template, _injectDependency);
        if (made is IPoolable poolable)
        {
            poolable.IsInstancedNow = true;
            poolable.InitPool(this);
        }
        // Recorded as not in use; the caller then pushes it on the stack or marks it as out.
        _instances.Add(made, false);
        return made;
    }
}
