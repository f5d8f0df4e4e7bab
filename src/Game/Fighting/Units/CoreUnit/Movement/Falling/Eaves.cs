namespace Korrin.Units.CoreUnit;

/// Finds eaves above a unit on a wall.
public static class Eaves
{
    /// The greatest width of eaves in metres. Anything wider is a ceiling.
    private const float Widest = 3;

    /// Metres between two searches for the edge of the eaves.
    private const float Step = 0.3f;

    /// The share of the body's width that must fit past the eaves. With the full width the cast would hit the wall.
    private const float Width = 0.8f;

    /// Above: metres from the head up to the eaves. Edge: metres outwards from which the way up is free; null under a ceiling. The result
    /// is null when there is nothing above within `wayUp` metres.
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
