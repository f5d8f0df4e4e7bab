namespace DefaultUtils;

/// Puts its copies below one box and lists them from the beginning.
public abstract class UiPool<T> : SimplePool<T> where T : SceneComponent
{
    public UiBox? ParentRect { get; init; }

    public override T Instantiate()
    {
        var item = Prefab.Copy(ParentRect?.Transform);
        Keep(item);
        return item;
    }
}
