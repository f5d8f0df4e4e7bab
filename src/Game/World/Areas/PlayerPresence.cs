namespace Korrin.World;

/// Whether the player is inside a trigger, whichever hero is in play: a change of heroes counts neither as entering nor as leaving.
internal sealed class PlayerPresence
{
    private readonly SceneObject _trigger;
    private readonly IPlayerProvider _playerProvider;

    /// The hero who is inside while the trigger does not feel him: he darts or leaps.
    private IUnit? _unfelt;

    /// Observes the trigger until Forget is called. The caller reports which objects enter and exit.
    public PlayerPresence(SceneObject trigger, IPlayerProvider playerProvider)
    {
        _trigger = trigger;
        _playerProvider = playerProvider;
        playerProvider.OnSpawnPlayer += Replace;
    }

    public PlayerPresence(Collider area, IPlayerProvider playerProvider)
        : this(area.SceneObject, playerProvider)
    {
        area.Entered += other => Enter(other.SceneObject);
        area.Exited += other => Exit(other.SceneObject);
    }

    /// Raised also for a hero who replaces another inside the trigger.
    public event Action<IUnit>? Entered;
    public event Action<IUnit>? Left;

    public bool IsInside { get; private set; }

    public void Forget()
    {
        _playerProvider.OnSpawnPlayer -= Replace;
        _unfelt = null;
    }

    public void Enter(SceneObject other)
    {
        if (FindPlayer(other) is not { } player)
            return;
        if (player == _unfelt)
            _unfelt = null;
        else
            Enter(player);
    }

    public void Exit(SceneObject other)
    {
        if (FindPlayer(other) is not { } player)
            return;
        if (player.Body.CharacterController.DetectsCollisions || player.State.Mount is not null)
            Leave(player);
        else
            Routines.Start(LeaveOnceOutside(player));
    }

    /// Ends the player's presence, for an area that is switched off.
    public void Close()
    {
        if (IsInside && _playerProvider.Unit is { } player)
            Leave(player);
    }

    private static IUnit? FindPlayer(SceneObject other) =>
        other.Find<IUnit>() is { Team: UnitTeam.Player } unit && other == unit.Body.CharacterController.SceneObject ? unit : null;

    private Routine LeaveOnceOutside(IUnit unit)
    {
        _unfelt = unit;
        while (_unfelt == unit && unit.IsExist && Holds(unit))
            yield return Wait.Frame;
        if (_unfelt == unit && unit.IsExist)
            Leave(unit);
    }

    private void Enter(IUnit unit)
    {
        _unfelt = null;
        IsInside = true;
        Entered?.Invoke(unit);
    }

    private void Leave(IUnit unit)
    {
        _unfelt = null;
        IsInside = false;
        Left?.Invoke(unit);
    }

    private void Replace(IUnit unit)
    {
        if (!IsInside)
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
            new HitFilter(_trigger.Layer, HitsTriggers: true),
            found
        );
        foreach (var collider in found[..count])
            if (collider.SceneObject == _trigger)
                return true;
        return false;
    }
}
