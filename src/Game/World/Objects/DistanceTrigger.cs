using Other;

namespace Korrin.World;

/// Does something once, when whoever is watched comes near.
public sealed class DistanceTrigger : SceneComponent, IRestorable
{
    private bool _isTriggered;

    /// Metres.
    public float TriggerDistance { get; init; } = 5;
    public DesignerActions Events { get; init; } = new();

    public void TryTrigger(Vector3 observedPosition)
    {
        if (_isTriggered || Vector3.DistanceSquared(observedPosition, Transform.Position) > TriggerDistance * TriggerDistance) return;
        _isTriggered = true;
        Events.Run();
    }

    public void Restore() => _isTriggered = false;
}

/// Watches somebody for all triggers below it.
public sealed class DistanceTriggerController : SceneComponent
{
    private IReadOnlyList<DistanceTrigger> _distanceTriggers = [];

    public required Transform Observed { get; init; }

    protected override void OnCreated() => _distanceTriggers = FindAll<DistanceTrigger>(In.Children);

    protected override void OnFrame()
    {
        var position = Observed.Position;
        foreach (var trigger in _distanceTriggers) trigger.TryTrigger(position);
    }
}

/// Puts everything below it back to how the scene began.
public sealed class RestorableEnvironment : SceneComponent
{
    private IReadOnlyList<IRestorable> _restorable = [];

    public void RestoreEnvironment()
    {
        foreach (var thing in _restorable) thing.Restore();
    }

    protected override void OnCreated() => _restorable = FindAll<IRestorable>(In.Children);
}
