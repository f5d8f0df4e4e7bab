namespace Korrin.World;

/// What one can stand on: land, floors and roofs. It is looked for straight down, from so many metres above a place to so many below.
public static class Ground
{
    /// Metres down to the street: nobody swings or flies higher than that.
    public const float AnyDepth = 150;

    public static readonly Layers Solid = Layers.Of("stage", "Environment");

    public static bool TryFind(Vector3 place, float above, float below, out Hit ground) =>
        Physics.Cast(new(place + Vector3.Up * above, Vector3.Down), above + below, Solid, out ground);

    /// The point on it; over an abyss the place itself.
    public static Vector3 At(Vector3 place, float above, float below) =>
        TryFind(place, above, below, out var ground) ? ground.Point : place;
}
