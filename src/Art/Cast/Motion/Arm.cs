namespace Art.Cast;

/// Where a hand goes, seen from its shoulder, in arm lengths: x outwards, y up, z forwards.
public sealed record Arm(float Out, float Up, float Forward)
{
    public static readonly Arm Hanging = new(0.10f, -0.96f, 0.06f);

    /// Where the elbow points, in the same axes.
    public Vector3 Elbow { get; init; } = new(0.5f, -0.5f, -0.8f);

    /// What the palm faces; zero leaves the hand as the forearm carries it.
    public Vector3 Palm { get; init; }

    /// Where the fingers point; zero follows the forearm.
    public Vector3 Fingers { get; init; }

    /// Where the thumb's side points, and with it whatever pole the hand holds; overrules the palm.
    public Vector3 Thumb { get; init; }

    public Grip Grip { get; init; } = Grip.Relaxed;

    /// Degrees the shoulder lifts and comes forwards, on top of what the arm asks for.
    public float Shrug { get; init; }
    public float Push { get; init; }
}
