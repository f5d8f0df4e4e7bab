namespace Engine.Rendering;

/// A hull that lies in the sea from west to east, wider than all that stands on it.
public sealed record Vessel
{
    /// The ship's ends in metres from the world's middle: eastwards to the bow, westwards to the stern, northwards to the keel.
    public float Bow { get; init; } = 1180;
    public float Stern { get; init; } = 850;
    public float Keel { get; init; } = 75;
    public float HalfWidth { get; init; } = 540;

    /// How clear the water is for who looks down from high above: 0 keeps the secret.
    public float Clearness { get; init; }

    /// The speed towards the bow, in metres a second.
    public float Speed { get; init; }

    /// Radians that the far shores have gone round it.
    public float Passage { get; init; }

    /// Whether a point of the sea lies over the deck.
    public bool IsBelow(Vector3 point)
    {
        var share = point.X > 0 ? point.X / Bow : -point.X / Stern;
        return share < 1 && MathF.Abs(point.Z - Keel) < HalfWidth * (1 - MathF.Pow(share, point.X > 0 ? 2.3f : 6)); // as vessel.glsl draws it
    }
}
