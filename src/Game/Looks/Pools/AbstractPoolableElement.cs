namespace Korrin.Visuals;

/// An object that is used again and again: it sleeps in its pool until it is taken out.
public abstract class AbstractPoolableElement : SceneComponent
{
    private Vector3 _size;

    internal PoolContainer? Pool { get; private set; }

    /// The element's place among those in use, or -1.
    internal int Slot { get; set; } = -1;

    public void InitPool(PoolContainer pool)
    {
        Pool = pool;
        _size = Transform.LocalScale;
    }

    /// Goes below the pool's own object, in its first size: the last user may have changed it.
    internal void GoHome(Transform home)
    {
        Transform.AttachTo(home);
        Transform.LocalScale = _size;
    }

    public void Activate() => SceneObject.IsActive = true;

    public void Deactivate() => SceneObject.IsActive = false;

    /// Puts the element back into its pool. An element without a pool is only switched off.
    public void ReturnElement()
    {
        if (Pool is { } pool)
            pool.ReturnElement(this);
        else
            Deactivate();
    }

    protected internal virtual void Subscribe() { }

    protected internal virtual void Unsubscribe() { }

    protected internal virtual void OnRetrieved() { }

    protected internal virtual void OnReturned() { }

    /// An element that is destroyed, for example with the unit that it hangs on, is removed from its pool.
    protected override void OnGone() => Pool?.Forget(this);
}
