namespace Korrin.Units.CoreUnit;

/// What hangs over whoever holds on to a wall.
public static class Eaves
{
    /// Metres that eaves hang over at most, and in which steps their edge is looked for: what is wider is a ceiling.
    private const float Widest = 3;
    private const float Step = 0.3f;

    /// The share of the body's width that has to fit past them. With all of it he would feel the wall.
    private const float Width = 0.8f;

    /// Metres from the head up to them, and out to where the body gets past their edge, which a ceiling has not; none: the way up is free
    /// so far.
    public static (float Above, float? Edge)? Over(IUnit unit, Vector3 outwards, float wayUp)
    {
        var radius = unit.Body.Radius * Width;
        var head = unit.Body.Position + Vector3.Up * (unit.Body.Height - radius);
        if (!IsBelow(0, out var eaves))
            return null;
        for (var aside = Step; aside <= Widest; aside += Step)
            if (!IsBelow(aside, out _))
                return (eaves.Distance, aside);
        return (eaves.Distance, null);

        bool IsBelow(float aside, out Hit above) =>
            unit.Detector.HasSphereHit(
                new(head + outwards * aside, Vector3.Up),
                radius,
                wayUp,
                unit.Movement.Settings.CollisionLayer,
                out above
            );
    }
}
