namespace Korrin.World;

/// Runs its actions once, when the watched object comes near.
public sealed class DistanceTrigger : SceneComponent, IRestorable
{
    private bool _isTriggered;

    /// Metres.
    public float TriggerDistance { get; init; } = 5;
    public DesignerActions Events { get; init; } = new();

    public void TryTrigger(Vector3 observedPosition)
    {
        if (_isTriggered || Vector3.DistanceSquared(observedPosition, Transform.Position) > TriggerDistance * TriggerDistance)
            return;
        _isTriggered = true;
        Events.Run();
    }

    public void Restore() => _isTriggered = false;

    protected override void OnCreated() => Find<DistanceTriggerController>(In.Parents)?.Add(this);

    protected override void OnGone() => Find<DistanceTriggerController>(In.Parents)?.Remove(this);
}

/// Sets the watched object for all triggers below it.
public sealed class DistanceTriggerController : SceneComponent
{
    private readonly List<DistanceTrigger> _distanceTriggers = [];

    public required Transform Observed { get; init; }

    internal void Add(DistanceTrigger trigger) => _distanceTriggers.Add(trigger);

    internal void Remove(DistanceTrigger trigger) => _distanceTriggers.Remove(trigger);

    protected override void OnFrame()
    {
        var position = Observed.Position;
        foreach (var trigger in _distanceTriggers)
            trigger.TryTrigger(position);
    }
}

/// Resets everything below it to the state at the beginning of the scene.
public sealed class RestorableEnvironment : SceneComponent
{
    public void RestoreEnvironment()
    {
        foreach (var thing in FindAll<IRestorable>(In.AllChildren))
            thing.Restore();
    }
}
