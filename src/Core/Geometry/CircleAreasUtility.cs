namespace Utility;

/// Finds points inside one ring and on another.
public static class CircleAreasUtility
{
    /// Whether the first ring, taken as a full disc, reaches into the second one.
    public static bool HasIntersection(Ring ring1, Ring ring2)
    {
        var distance = Vector3.Distance(ring1.Center, ring2.Center);
        var inner = ring2.Radius.X;
        var outer = ring2.Radius.Y;
        var reach = ring1.Radius.Y;
        return distance > inner ? distance <= outer || distance < outer + reach : distance + reach >= inner;
    }

    /// A point of the ring on the level of its centre.
    public static Vector3 GetRandomPoint(Ring ring)
    {
        var dice = RandomServiceProvider.GetDefault();
        return ring.Center + dice.InsideUnitCircle.OnGround * dice.Range(ring.Radius.X, ring.Radius.Y);
    }

    public static bool IsPointInRingArea(Ring ring, Vector3 point) => ring.Radius.IsBetween(Vector3.Distance(ring.Center, point));

    /// Draws points around the second ring until one lies in the first, too.
    public static bool TryFindRandomPointInIntersectionOfRings(Ring ring1, Ring ring2, out Vector3 point, int iterations)
    {
        for (var i = 0; i < iterations && HasIntersection(ring1, ring2); i++)
        {
            point = GetRandomPoint(ring2);
            if (IsPointInRingArea(ring1, point))
                return true;
        }
        point = Vector3.Zero;
        return false;
    }
}
