namespace Korrin.Units.CoreUnit;

/// What hangs over whoever holds on to a wall.
public static class Eaves
{
    /// Metres that eaves hang over at most, and in which steps their edge is looked for: what is wider is a ceiling.
    private const float Widest = 3;
    private const float Step = 0.3f;

    /// Metres from the head up to them, and from the body out to their edge, which a ceiling has not; none: the way up is free so far.
    public static (float Above, float? Edge)? Over(IUnit unit, Vector3 outwards, float wayUp)
    {
        var layers = unit.Movement.Settings.CollisionLayer;
        var head = unit.Body.Position + Vector3.Up * unit.Body.Height;
        if (!Current.Physics.Cast(new(head, Vector3.Up), wayUp, layers, out var eaves))
            return null;
        for (var aside = Step; aside <= Widest; aside += Step)
            if (!Current.Physics.Cast(new(head + outwards * aside, Vector3.Up), wayUp, layers, out _))
                return (eaves.Distance, aside);
        return (eaves.Distance, null);
    }
}
