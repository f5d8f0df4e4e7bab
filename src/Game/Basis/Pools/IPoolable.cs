/*
 * Sets out what a pool calls on its elements, and gives scene components a base for it. The base
 * remembers the pool it receives in InitPool and returns itself there; being active means that its
 * scene object is active.
 */
namespace Korrin.Infrastructure;

/// Can be put away and taken out again.
public interface IPoolable
{
    bool IsInstancedNow { get; set; }
    Transform Transform { get; }
    void InitPool(IAsyncPool pool);
    Task ReturnAsync();
    void Activate();
    void Deactivate();
    void OnRetrieved();
    void OnReturned();
}

public abstract class AbstractPoolableGameObject : SceneComponent, IPoolable
{
    private IAsyncPool? _pool;

    public virtual bool IsInstancedNow { get; set; }

    public virtual void InitPool(IAsyncPool pool) => _pool = pool;

    /// <summary>
    /// InitPool must have run before, as _pool is null until then.
    /// </summary>
    public virtual Task ReturnAsync() => _pool!.ReturnInstanceAsync(this);

    public abstract void Activate();

    public virtual void Deactivate() => SceneObject.IsActive = false;

    public virtual void OnRetrieved() { }

    public virtual void OnReturned() { }
}

public class PoolableGameObject : AbstractPoolableGameObject
{
    public override void Activate() => SceneObject.IsActive = true;
}
