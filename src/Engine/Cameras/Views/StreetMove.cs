using static Engine.Cameras.ViewSpace;

namespace Engine.Cameras;

/// Moves a camera that is inside a house behind its target into the street: to the side, and nearer.
internal sealed class StreetMove(ViewSpace space)
{
    /// Metres that the camera keeps from a house that it has left, and the least share of its distance to which it moves nearer for that.
    /// With a smaller share the target would be too large, and the camera stays in the house and looks out. `Returning` lowers that limit
    /// once the camera is nearer, so that it does not switch to and fro.
    private const float StreetAir = 0.3f;
    private const float LeastNear = 0.5f;
    private const float Returning = 0.06f;
    private const float StreetSeconds = 0.35f;

    private readonly Collider[] _around = new Collider[4];

    public ViewRule Near { get; } = new("nearer, out of a house", rest: 1);
    public ViewRule Aside { get; } = new("aside, out of a house");

    public Vector3 OutOfHouse(Vector3 target, Vector3 eye, Vector3 right, float delta)
    {
        var (near, aside) = FindStreet(target, eye, right);
        Near.Follow(near, StreetSeconds, delta);
        Aside.Follow(aside, StreetSeconds, delta);
        return Vector3.Blend(target, eye, Near.Value) + right * Aside.Value;
    }

    /// The share of the distance, and the metres to the right, at which the camera stands before the wall that it is in.
    private (float Near, float Aside) FindStreet(Vector3 target, Vector3 eye, Vector3 right)
    {
        var way = eye - target;
        if (
            !Current.Physics.Cast(new(target, way), way.Length() + StreetAir, space.Houses, out var wall)
            || MathF.Abs(wall.Normal.Y) > Level
            || !IsAt(wall.Collider, eye)
        )
            return (1, 0);
        var normal = wall.Normal.Flat.Normalized;
        var room = MathF.Max(Vector3.Dot(target - wall.Point, normal) - StreetAir, Behind);
        var back = Vector3.Dot(way, right.Turned(90));
        var beside = Vector3.Dot(way, right);
        var across = Vector3.Dot(normal, right);
        var outwards = Vector3.Dot(normal, right.Turned(-90));
        if (back < Behind)
            return (1, 0);
        // A camera that looks almost straight out of the wall must not jump from one side to the other.
        var most = float.Lerp(beside / back, MathF.CopySign(MostAside, across), MathF.Min(MathF.Abs(across) * 2, 1));
        var deeper = outwards - most * across; // for each metre back
        var near = deeper <= 0 ? 1 : MathF.Min(room / deeper / back, 1);
        if (near < (Near.Value < 1 - Returning ? LeastNear - Returning : LeastNear))
            return (1, 0);
        var missing = (back * outwards - beside * across) * near - room;
        var aside = missing > 0 && MathF.Abs(across) > 0.01f ? missing / across : 0;
        var street = Vector3.Blend(target, eye, near) + right * aside;
        return Current.Physics.Cast(new(target, street - target), Vector3.Distance(target, street), space.Obstacles, out _)
            ? (1, 0)
            : (near, aside);
    }

    private bool IsAt(Collider? house, Vector3 eye)
    {
        var count = Current.Physics.Overlap(Shape.Sphere(StreetAir), Place.At(eye), space.Houses, _around);
        return _around.AsSpan(0, count).Contains(house);
    }
}
