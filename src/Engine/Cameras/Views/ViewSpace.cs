using static Engine.Cameras.ViewSpace;

namespace Engine.Cameras;

/// What stands around a camera and its target, for all rules of a ClearView.
internal sealed class ViewSpace(ClearView view)
{
    /// Metres behind a surface from where it is no longer drawn.
    public const float Behind = 0.15f;

    /// The least upward part of a floor's normal. A steeper surface is a wall.
    public const float Level = 0.5f;

    /// Ground whose normal has a smaller upward part is a slope, or stairs.
    public const float Sloping = 0.98f;

    /// Metres from the target: down to its knees, and up to the highest tops that the camera can look over.
    public const float Knees = 0.9f;
    public const float LowTop = 0.6f;

    /// The most metres from the target down to the ground.
    public const float Body = 2;

    /// The greatest height in metres of a quay or terrace. Anything higher is a house.
    public const float HighestQuay = 8;

    /// The most metres that the camera rises over a slope or an edge, and over a terrace or the roof that its target stands on.
    public const float MostRise = 1.8f;
    public const float MostRiseOverRoof = 4;
    public const float RiseSeconds = 0.3f;

    /// The most degrees between the middle of the picture and the target, wherever the camera had to move, and metres to the side, for each
    /// metre back, at which the target is there.
    public const float Edge = 24;
    public static readonly float MostAside = MathF.Tan(float.Radians(Edge));

    /// Metres on both sides of the target's middle that must be in sight, too.
    public const float Shoulder = 0.3f;

    /// So many directions blocked right before the camera are a quarter of the picture.
    public const int Quarter = 3;

    /// Things right before the camera are searched in these directions, in degrees from the middle of the picture, and so many metres away.
    private static readonly float[] Sides = [-39, -31, -23, -15, 15, 23, 31, 39];
    private const float AtLens = 3;
    private const float BeforeTarget = 1;

    /// The least width in metres of things that count as clutter. Posts and trunks are narrower, and soon past.
    private const float Wide = 1.5f;

    private readonly Collider[] _around = new Collider[4];
    private readonly Collider[] _touching = new Collider[4];

    public Layers Obstacles => view.Obstacles;
    public Layers Ground => view.Ground;
    public Layers Clutter => view.Clutter;
    public Layers Houses => Obstacles & ~Ground;

    /// Metres between the camera and floors.
    public float Radius => view.Radius;

    /// Whether nothing hides the target from the eye. Walls are drawn from one side only, so a house around the eye hides nothing.
    public bool IsFree(Vector3 target, Vector3 eye)
    {
        var aside = Vector3.Cross(Vector3.Up, target - eye).Normalized * Shoulder;
        return IsSeen(target) && IsSeen(target + aside) && IsSeen(target - aside);

        bool IsSeen(Vector3 point) =>
            !CastFromWithin(new(eye, point - eye), Vector3.Distance(eye, point), Obstacles, out var hit) || MathF.Abs(hit.Normal.Y) > Level;
    }

    /// Casts a ray that ignores the wall of a house next door if the eye is inside a house: see IsNextDoor.
    public bool CastFromWithin(Ray way, float length, Layers layers, out Hit hit)
    {
        if (!Current.Physics.Cast(way, length, layers, out hit))
            return false;
        if (!IsNextDoor(way.Origin, hit))
            return true;
        var gone = hit.Distance + Behind;
        var beyond = way with { Origin = hit.Point + way.Direction.Normalized * Behind };
        if (gone >= length || !Current.Physics.Cast(beyond, length - gone, layers, out hit))
            return false;
        hit = hit with { Distance = hit.Distance + gone };
        return true;
    }

    /// Whether the eye is inside a house, and the wall belongs to another house that touches it.
    private bool IsNextDoor(Vector3 eye, in Hit wall)
    {
        if (!IsHouse(wall.Collider!))
            return false;
        var around = Current.Physics.Overlap(Shape.Sphere(Behind), Place.At(eye), Houses, _around);
        if (around == 0)
            return false;
        var touching = Current.Physics.Overlap(Shape.Sphere(Behind), Place.At(wall.Point), Houses, _touching);
        foreach (var house in _around.AsSpan(0, around))
            if (house != wall.Collider && IsHouse(house) && _touching.AsSpan(0, touching).Contains(house))
                return true;
        return false;

        static bool IsHouse(Collider thing) => thing.Bounds.Size.Y > HighestQuay;
    }

    public bool IsAmidClutter(Vector3 eye)
    {
        Collider? found = null;
        return Clutter != default
            && Current.Physics.Overlap(Shape.Sphere(Behind), Place.At(eye), Clutter, new Span<Collider>(ref found!)) > 0
            && IsWide(found);
    }

    public static bool IsWide(Collider thing) => thing.Bounds.Size is { X: > Wide, Z: > Wide };

    /// Counts the directions in which something is right before a camera at this share of its distance. The reach stays that of the full
    /// distance.
    public int CountAtLens(Vector3 target, Vector3 eye, float share = 1)
    {
        var way = (target - eye).Flat;
        var reach = MathF.Min(AtLens, way.Length() - BeforeTarget);
        var count = 0;
        if (reach > 0)
            foreach (var side in Sides)
                if (CastFromWithin(new(Vector3.Lerp(target, eye, share), way.Turned(side)), reach, Obstacles | Clutter, out _))
                    count++;
        return count;
    }
}
