namespace Art.Cast;

/// The view for a figure's portrait: a moment of a clip, seen from a place. In metres; the figure stands at the origin and looks along z.
public sealed record Sitting
{
    /// The clip; without one the figure is in its rest pose.
    public string? Clip { get; init; } = "Idle";

    /// Seconds into the clip.
    public float Time { get; init; }
    public Vector3 Eye { get; init; } = new(-0.9f, 1.5f, 6);
    public Vector3 Target { get; init; } = new(0, 0.95f, 0);

    /// The field of view, in degrees from edge to edge.
    public float FieldOfView { get; init; } = 20;

    /// Whether right and left are exchanged.
    public bool IsMirrored { get; init; }

    /// Pixels of the square picture.
    public int Size { get; init; } = 512;

    /// The colour of the bright edge on the side of the back light.
    public Color Rim { get; init; } = Color.Hex("#FFE6C4");

    /// The width of the outline, as a share of the picture's size.
    public float Outline { get; init; } = 0.0055f;

    /// Whether the picture is saved. A saved picture is available at once, before its figure is made.
    public bool IsKept { get; init; }

    /// Whether the view moves with the head of a figure that stoops or leans.
    public bool FollowsHead { get; init; }

    /// The same view, moved to a body at another place.
    public Sitting Moved(Vector3 way) => this with { Eye = Eye + way, Target = Target + way };

    /// Head and shoulders. Of somebody broad it shows more, so that its edges don't cut off the arms.
    public static Sitting Bust(Build build)
    {
        var height = 0.42f * MathF.Max(1, build.Shoulders);
        return Near(build, 1 - height / 3, height);
    }

    /// The head alone, for small pictures.
    public static Sitting Head(Build build) => Near(build, 0.915f, 0.27f) with { Size = 256 };

    /// The whole of a creature, from nose to tail.
    public static Sitting Whole(Build build)
    {
        const float degrees = 16;
        var target = new Vector3(0, build.Height * 0.5f, 0);
        return new()
        {
            Target = target,
            Eye = target + Vector3.Normalize(new(-0.75f, 0.3f, 1)) * (build.Height * 0.72f / MathF.Tan(float.Radians(degrees / 2))),
            FieldOfView = degrees,
            Clip = null,
        };
    }

    /// A view from the front. The middle of the picture and its height are shares of the body's height.
    private static Sitting Near(Build build, float middle, float height)
    {
        const float degrees = 16;
        var target = new Vector3(0, build.Height * middle, 0);
        var distance = build.Height * height / 2 / MathF.Tan(float.Radians(degrees / 2));
        return new()
        {
            Target = target,
            Eye = target + Vector3.Normalize(new(-0.42f, 0.05f, 1)) * distance,
            FieldOfView = degrees,
            Outline = 0.008f,
            FollowsHead = true,
        };
    }
}
