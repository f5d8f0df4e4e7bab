namespace Korrin.World;

/// Tells when the player comes into a trigger around somebody or something and leaves it, also when another hero takes their place.
internal sealed class InteractionZone(
    IInteractableObject owner,
    SceneObject trigger,
    ISignalObserver signalObserver,
    IPlayerProvider playerProvider
)
{
    private bool _isPlayerInside;

    public void Watch() => playerProvider.OnSpawnPlayer += Replace;

    public void Forget() => playerProvider.OnSpawnPlayer -= Replace;

    public void Enter(SceneObject other)
    {
        if (FindPlayer(other) is { } player)
            Enter(player);
    }

    public void Exit(SceneObject other)
    {
        if (FindPlayer(other) is { } player)
            Leave(player);
    }

    /// Nobody stands at what is switched off.
    public void Close()
    {
        if (_isPlayerInside && playerProvider.Unit is { } player)
            Leave(player);
    }

    private static IUnit? FindPlayer(SceneObject other) =>
        other.Layer == UnitUtils.PlayerLayer && other.Find<IUnit>() is { Team: UnitTeam.Player } unit ? unit : null;

    private void Enter(IUnit unit)
    {
        _isPlayerInside = true;
        signalObserver.Fire(new UnitEnterToInteractionZoneSignal(unit, owner));
    }

    private void Leave(IUnit unit)
    {
        signalObserver.Fire(new UnitLeaveInteractionZoneSignal(unit, owner));
        _isPlayerInside = false;
    }

    private void Replace(IUnit unit)
    {
        if (!_isPlayerInside)
            return;
        if (Holds(unit))
            Enter(unit);
        else
            Leave(unit);
    }

    private bool Holds(IUnit unit)
    {
        var capsule = Shape.Capsule(unit.Body.Radius, unit.Body.Height);
        Span<Collider> found = new Collider[16];
        var count = Physics.Overlap(
            capsule,
            new(unit.Body.ColliderCenter, default),
            new HitFilter(trigger.Layer, HitsTriggers: true),
            found
        );
        foreach (var collider in found[..count])
            if (collider.SceneObject == trigger)
                return true;
        return false;
    }
}
