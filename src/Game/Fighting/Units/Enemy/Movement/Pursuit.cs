namespace Korrin.Units;

/// Lets an enemy continue where there is no path: it leaps, and if that does not help either, it gives up. Call it in every frame of the
/// pursuit.
public sealed class Pursuit(IUnit unit, IAIMovement movement)
{
    /// Metres of the first leap.
    private const float FirstLeap = 8;

    /// The greatest height of a leap in metres. The enemy gets over a low wall to the beach, but not on to a roof.
    private const float HighestLeap = 3;

    /// An enemy that stays within Spot metres for HeldSeconds seconds is held by an obstacle. After Hope seconds it gives up.
    private const float HeldSeconds = 2;
    private const float Spot = 2;
    private const float Hope = 5;

    /// Metres a second. An enemy with a lower speed cannot run at all, so it does not count as held.
    private const float Slowest = 1.5f;

    private readonly GreatLeap _leap = new(unit);
    private Vector3 _spot;
    private double _onSpotSince;
    private double _lookedAt;
    private double _heldSince;

    public bool IsLeaping => _leap.IsGoing;

    private bool CanRun => !unit.IsStatic && unit.CanMove && unit.Movement.RunSpeed > Slowest;

    /// Whether the enemy has been held long enough to give up its target. A target that is only above the enemy does not count, because it
    /// may come down.
    public bool IsHopeless => Clock.Now > _heldSince + Hope;

    /// Leaps towards a place without a path, or away from an obstacle. Returns true while the enemy is in the air.
    public bool TryLeap(Vector3 place)
    {
        Look();
        var isAbove = place.Y - unit.Body.Position.Y > HighestLeap;
        var isHeld = !isAbove && CanRun && (movement.IsStranded || unit.Body.IsStuck || Clock.Now > _onSpotSince + HeldSeconds);
        if (!isHeld || IsLeaping)
            _heldSince = Clock.Now;
        return _leap.TryGo(place, hasWay: !isHeld, FirstLeap);
    }

    private void Look()
    {
        var place = unit.Body.Position;
        var isAnew = Clock.Now > _lookedAt + HeldSeconds || !CanRun;
        if (isAnew || Vector3.Distance(place, _spot) > Spot)
            (_spot, _onSpotSince) = (place, Clock.Now);
        if (isAnew)
            _heldSince = Clock.Now;
        _lookedAt = Clock.Now;
    }
}
