namespace Korrin.Units;

/// Takes a foe on where its feet find no way: it leaps, and where no leap leads on either, there is no hope. Told where to in every frame of it.
public sealed class Pursuit(IUnit unit, IAIMovement movement)
{
    /// Metres that it leaps at first, and up: over a low wall on to the beach, but not up on a roof.
    private const float FirstLeap = 8;
    private const float HighestLeap = 3;

    /// Seconds on one spot, and its metres, after which something holds it; and seconds until it gives up.
    private const float Patience = 2;
    private const float Spot = 2;
    private const float Hope = 5;

    /// Metres a second up to which it is rooted to the spot, not held there.
    private const float Slowest = 1.5f;

    private readonly GreatLeap _leap = new(unit);
    private Vector3 _spot;
    private double _onSpotSince;
    private double _toldAt;
    private double _heldSince;

    public bool IsLeaping => _leap.IsGoing;

    private bool CanRun => !unit.IsStatic && unit.CanMove && unit.Movement.RunSpeed > Slowest;

    /// Whether it has been held long enough to let its target go. Whoever is only above it may come down.
    public bool IsHopeless => Clock.Now > _heldSince + Hope;

    /// Leaps towards a place that its feet can't reach, or away from what holds it. True while it is in the air.
    public bool TryLeap(Vector3 place)
    {
        Look();
        var isAbove = place.Y - unit.Body.Position.Y > HighestLeap;
        var isHeld = !isAbove && CanRun && (movement.IsStranded || unit.Body.IsStuck || Clock.Now > _onSpotSince + Patience);
        if (!isHeld || IsLeaping)
            _heldSince = Clock.Now;
        return _leap.TryGo(place, hasWay: !isHeld, FirstLeap);
    }

    private void Look()
    {
        var place = unit.Body.Position;
        var isAnew = Clock.Now > _toldAt + Patience || !CanRun;
        if (isAnew || Vector3.Distance(place, _spot) > Spot)
            (_spot, _onSpotSince) = (place, Clock.Now);
        if (isAnew)
            _heldSince = Clock.Now;
        _toldAt = Clock.Now;
    }
}
