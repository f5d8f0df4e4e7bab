namespace Korrin.Visuals;

/// Raises an event for each unit that touches it.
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
