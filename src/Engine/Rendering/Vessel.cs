namespace Engine.Rendering;

/// The hull of the ship that the town stands on. It lies in the sea from west to east, and is wider than everything on it.
public sealed record Vessel
{
    /// The hull's size in metres from the world's centre: eastwards to the bow, westwards to the stern, northwards to the keel.
    public float Bow { get; init; } = 1180;
    public float Stern { get; init; } = 850;
    public float Keel { get; init; } = 75;
    public float HalfWidth { get; init; } = 540;

    /// How clear the water is when seen from high above. At 0 the ship is invisible, and stays a secret.
    public float Clearness { get; init; }

    /// The speed towards the bow, in metres a second.
    public float Speed { get; init; }

    /// Radians by which the distant shores have turned around the ship.
    public float Passage { get; init; }

    /// Whether a point in the sea is above the ship's deck.
    public bool IsBelow(Vector3 point)
    {
        var share = point.X > 0 ? point.X / Bow : -point.X / Stern;
        return share < 1 && MathF.Abs(point.Z - Keel) < HalfWidth * (1 - MathF.Pow(share, point.X > 0 ? 2.3f : 6)); // as vessel.glsl draws it
    }
}
