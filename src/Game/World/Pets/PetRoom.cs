namespace Korrin.World;

/// Finds a free place for a pet beside its owner: not inside a stall, bench or wall, and not behind one.
internal static class PetRoom
{
    /// In metres: the highest step that is no obstacle, the free height needed above it, and how much higher or lower the ground may be.
    private const float Step = 0.35f;
    private const float Height = 0.6f;
    private const float Uneven = 0.7f;
    public static readonly Layers Things = Ground.Floors | Layers.Of("EnvironmentDecor", "Car");

    /// The place on the ground at this offset from the owner, who may be jumping. If it is taken: one beside the owner, on the other side,
    /// or behind.
    public static Vector3 Beside(Transform friend, Vector3 offset, float radius)
    {
        ReadOnlySpan<Vector2> shares = [new(1, 1), new(1, 0), new(-1, 1), new(-1, 0), new(1, -1), new(-1, -1)];
        var hop = Ground.Below(friend.Position) - friend.Position;
        var from = friend.Position + hop + Vector3.Up * (Step + Height);
        var room = Shape.Box(new(radius * 2, Height, radius * 2));
        foreach (var share in shares)
        {
            var place = friend.ToWorld(new(offset.X * share.X, 0, offset.Z * share.Y)) + hop;
            if (!TryFindFloor(place, out var ground))
                continue;
            var middle = ground.Point + Vector3.Up * (Step + Height / 2);
            if (
                !Physics.IsAnythingIn(room, Place.At(middle), Things)
                && !Physics.Cast(new(from, middle - from), Vector3.Distance(from, middle), Things, out _)
            )
                return ground.Point;
        }
        // On a steep roof there is little space, and behind the owner there may be none.
        var behind = friend.Position + hop - friend.Forward.Flat * (radius * 2);
        var ahead = friend.Position + hop + friend.Forward.Flat * (radius * 2);
        return !TryFindFloor(behind, out _) && TryFindFloor(ahead, out var roof) ? roof.Point : behind;

        static bool TryFindFloor(Vector3 place, out Hit floor) =>
            Physics.Cast(new(place + Vector3.Up * Uneven, Vector3.Down), 2 * Uneven, Ground.Floors, out floor);
    }

    /// A free place beside an owner who is in the air: at this offset, on the other side, or behind.
    public static Vector3 Aloft(Transform friend, Vector3 offset, float radius)
    {
        var from = friend.Position + Vector3.Up * offset.Y;
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            var place = friend.ToWorld(offset with { X = side * offset.X });
            if (
                !Physics.IsAnythingIn(Shape.Sphere(radius), Place.At(place), Things)
                && !Physics.Cast(new(from, place - from), Vector3.Distance(from, place), Things, out _)
            )
                return place;
        }
        return from - friend.Forward.Flat * (radius * 2);
    }
}
