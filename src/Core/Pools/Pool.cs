namespace DefaultUtils;

/// Puts its copies below one parent.
public abstract class Pool<T> : SimplePool<T>
    where T : SceneComponent
{
    public Transform? Parent { get; init; }

    public bool HasActive => Pool.Any(IsActive);

    public override T Instantiate() => Prefab.Copy(Parent);
}
