namespace Korrin.Camera;

/// How the camera follows in one situation, at rest and at full speed.
public sealed record SingleCameraConfig
{
    /// Degrees.
    public Interval FOV { get; init; } = new(60, 60);
    public required ThirdPersonCameraConfig OrbitsConfigSlow { get; init; }
    public required ThirdPersonCameraConfig OrbitsConfigFast { get; init; }

    /// How soon the camera adapts to a change of speed, in shares of full speed a second.
    public float TransitionAccelerationSpeed { get; init; } = 2;

    /// The more the hero's speed differs from the one that the camera has adapted to, the faster it adapts.
    public Curve TransitionAccelerationCurve { get; init; } = Curve.Constant(0);

    /// Metres a second that count as full speed.
    public float MaxMovementSpeed { get; init; } = 10;
    public Curve FOVCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The camera's place in its own space, from the feet of the hero.
    public Vector3 CameraOffset { get; init; }

    /// Metres to the right of a standing hero, so that the middle of the picture is free for the things he looks at.
    public float RestAside { get; init; }

    /// Metres to the right of a hero who runs ahead at full speed: from straight behind, the hero would look flat.
    public float Aside { get; init; }

    /// Metres that the camera steps back from a hero who stands before a wall or a slope, or pushes against it, so that more than the wall
    /// is seen.
    public float StepBack { get; init; }

    /// The camera looks ahead of a moving hero: to where the hero will be after this many seconds, but at most this many metres away.
    public float LeadSeconds { get; init; }
    public float MaxLead { get; init; } = 2;
    public Recentering XRecentering { get; init; }
    public Recentering YRecentering { get; init; }

    /// The height among the orbits: 0 is the lowest, 1 the highest.
    public float DefaultYAxis { get; init; } = 0.5f;

    public float GetFov(float normalizedSpeed) => float.Blend(FOV.Min, FOV.Max, FOVCurve.At(normalizedSpeed));
}
