namespace DefaultUtils;

/// For objects that hide by themselves and then come back here.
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
