namespace DefaultUtils;

/// A pool of objects that hide by themselves and then come back to it.
public class ProgressivePool : Pool<OldPoolObject>
{
    public override OldPoolObject Instantiate()
    {
        var item = base.Instantiate();
        item.InitPool(this);
        return item;
    }

    public override OldPoolObject Spawn()
    {
        var item = base.Spawn();
        item.Reset();
        Forget(item);
        return item;
    }
}
