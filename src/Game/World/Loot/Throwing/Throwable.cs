namespace Korrin.World;

/// A pooled object that is thrown into the world. Each kind has its own way to fly.
public class Throwable : PoolableElement
{
    /// How it flies; null if it stays where it is put.
    public IThrowableBehaviour? ThrowableBehaviour { get; init; }

    public void Throw(Vector3 position)
    {
        Transform.Position = position;
        ThrowableBehaviour?.Throw(Transform);
        OnThrow(position);
    }

    /// Returns the object to its pool.
    public virtual void Release()
    {
        ThrowableBehaviour?.Stop();
        ReturnElement();
    }

    protected virtual void OnThrow(Vector3 position) { }
}
