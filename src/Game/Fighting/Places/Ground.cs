namespace Korrin.World;

/// What one can stand on: land, floors and roofs. It is looked for straight down, from so many metres above a place to so many below.
public static class Ground
{
    /// Metres down to the street: nobody swings or flies higher than that.
    public const float AnyDepth = 150;

    /// Metres down from somebody to the floor that is theirs.
    private const float FloorDepth = 11;

    /// Metres up or down at which it is another floor.
    private const float NextFloor = 2;

    public static readonly Layers Solid = Layers.Of("stage", "Environment");

    /// With the tiles over shop fronts, which carry heroes and their pets, but are in nobody's way.
    public static readonly Layers Floors = Solid | UnitUtils.EavesLayer;

    public static bool TryFind(Vector3 place, float above, float below, out Hit ground) =>
        Physics.Cast(new(place + Vector3.Up * above, Vector3.Down), above + below, Solid, out ground);

    /// The point on it; over an abyss the place itself.
    public static Vector3 At(Vector3 place, float above, float below) =>
        TryFind(place, above, below, out var ground) ? ground.Point : place;

    /// The floor on which somebody stands, or to which they fall back; over an abyss the place itself.
    public static Vector3 Below(Vector3 place) =>
        Physics.Cast(new(place + Vector3.Up, Vector3.Down), 1 + FloorDepth, Floors, out var floor) ? floor.Point : place;

    /// Whether what happens on the floor of one place reaches somebody at the other: nobody on a lower floor, nor on one above.
    public static bool IsReached(Vector3 place, Vector3 other) =>
        Below(place).Y is var floor && other.Y > floor - NextFloor && Below(other).Y < floor + NextFloor;
}
