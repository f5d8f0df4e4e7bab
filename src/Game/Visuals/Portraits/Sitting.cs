namespace Korrin.Visuals;

/// How a figure sits for its portrait: a moment of a clip, seen from somewhere. Metres; the figure stands at the origin and looks along z.
public sealed record Sitting
{
    public string Clip { get; init; } = "Idle";
    /// Seconds into the clip.
    public float Time { get; init; }
    public Vector3 Eye { get; init; } = new(-0.75f, 1.74f, 2.9f);
    public Vector3 Target { get; init; } = new(0, 1.56f, 0);
    /// Degrees from edge to edge.
    public float FieldOfView { get; init; } = 17;
    /// Pixels of the square picture.
    public int Size { get; init; } = 512;
    /// The bright edge towards the light behind.
    public Color Rim { get; init; } = Color.Hex("#FFE6C4");
    /// Share of the picture's size.
    public float Outline { get; init; } = 0.0055f;
}
