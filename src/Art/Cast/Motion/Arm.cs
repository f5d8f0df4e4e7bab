namespace Art.Cast;

/// The goal of a hand, relative to its shoulder, in arm lengths: x outwards, y up, z forwards.
public sealed record Arm(float Out, float Up, float Forward)
{
    public static readonly Arm Hanging = new(0.10f, -0.96f, 0.06f);

    /// The direction of the elbow, in the same axes.
    public Vector3 Elbow { get; init; } = new(0.5f, -0.5f, -0.8f);

    /// The direction that the palm faces. Zero leaves the hand as the forearm carries it.
    public Vector3 Palm { get; init; }

    /// The direction of the fingers; zero follows the forearm.
    public Vector3 Fingers { get; init; }

    /// The direction of the thumb's side, and so of a pole in the hand. Overrides the palm.
    public Vector3 Thumb { get; init; }

    public Grip Grip { get; init; } = Grip.Relaxed;

    /// Degrees that the shoulder is lifted and moved forwards, in addition to what the arm's goal needs.
    public float Shrug { get; init; }
    public float Push { get; init; }
}
