namespace DefaultUtils;

/// Goes back to its pool when it is switched off, which it does by itself after a while.
public class OldPoolObject : SceneComponent
{
    private ProgressivePool? _pool;

    public bool AutoHide { get; init; } = true;

    /// Seconds after which the object switches itself off.
    public float HideTime { get; init; } = 0.5f;

    public void InitPool(ProgressivePool pool) => _pool = pool;

    /// Gives the object back its first look.
    public virtual void Reset() { }

    protected override void OnEnabled()
    {
        if (AutoHide)
            this.WaitAndStart(HideTime, () => SceneObject.IsActive = false);
    }

    protected override void OnDisabled()
    {
        StopRoutines();
        if (_pool.IsAlive)
            _pool.Despawn(this);
    }
}
