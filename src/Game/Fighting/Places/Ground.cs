using Art.City;

namespace Korrin.World;

/// Finds the surface to stand on: land, floors and roofs. The search goes straight down, from `above` metres over a place to `below` metres
/// under it.
public static class Ground
{
    /// Metres down to the street from the greatest height of swings and flights.
    public const float AnyDepth = 150;

    /// Metres down from a unit within which a floor counts as the unit's own.
    private const float FloorDepth = 11;

    /// Metres up or down from which a place belongs to another floor.
    private const float NextFloor = 2;

    public static readonly Layers Solid = Layers.Of("stage", "Environment");

    /// Includes the tiles over shop fronts. They carry heroes and their pets, but block nobody.
    public static readonly Layers Floors = Solid | UnitUtils.EavesLayer;

    public static bool TryFind(Vector3 place, float above, float below, out Hit ground) =>
        Physics.Cast(new(place + Vector3.Up * above, Vector3.Down), above + below, Solid, out ground);

    /// Whether the ground is the bed of the sea, on which units can wade.
    public static bool IsSea(Hit ground) => ground.Collider!.SceneObject.Name == nameof(Matter.Seabed);

    /// The point on the ground; over an abyss the place itself.
    public static Vector3 At(Vector3 place, float above, float below) =>
        TryFind(place, above, below, out var ground) ? ground.Point : place;

    /// The floor on which a unit stands or will land; over an abyss the place itself.
    public static Vector3 Below(Vector3 place) =>
        Physics.Cast(new(place + Vector3.Up, Vector3.Down), 1 + FloorDepth, Floors, out var floor) ? floor.Point : place;

    /// Whether an effect on the floor at one place reaches a unit at the other. Units on a lower or higher floor are not reached.
    public static bool IsReached(Vector3 place, Vector3 other) =>
        Below(place).Y is var floor && other.Y > floor - NextFloor && Below(other).Y < floor + NextFloor;
}
