namespace Korrin.Visuals;

/// Tells who touches it.
public sealed class TriggeredPoolableElement : SimplePoolableElement
{
    public event Action<Collider>? TriggerEnter;

    protected override void OnCreated()
    {
        var collider = Get<Collider>();
        collider.IsTrigger = true;
        collider.Entered += other => TriggerEnter?.Invoke(other);
    }
}
