namespace Korrin.World;

/// Something out of a pool that is thrown into the world, each kind in its own way.
public class Throwable : PoolableElement
{
    /// How it flies; none: it stays where it is put.
    public IThrowableBehaviour? ThrowableBehaviour { get; init; }

    public void Throw(Vector3 position)
    {
        Transform.Position = position;
        ThrowableBehaviour?.Throw(Transform);
        OnThrow(position);
    }

    /// Puts the thing back into its pool.
    public virtual void Release()
    {
        ThrowableBehaviour?.Stop();
        ReturnElement();
    }

    protected virtual void OnThrow(Vector3 position) { }
}
