namespace Korrin.World;

/// Lets a reward grow where it is, or fly to a place first. It turns all the time, fast at first.
public sealed class RewardEmitterAnimatorController : SceneComponent
{
    public float AnimationDuration { get; init; } = 0.9f;
    public required TransformRotator Rotator { get; init; }
    public float RotateMaxSpeed { get; init; } = 720;
    public Curve RotateSpeedCurve { get; init; } = Curve.Line(0, 1, 1, 0.12f);
    public TransformState From { get; init; } = new(Vector3.Zero, Vector3.Zero, Vector3.Zero);
    public TransformState To { get; init; } = new(Vector3.Up, Vector3.Zero, Vector3.One);
    public Curve Curve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// Height of the middle of the flight, in metres.
    public float Height { get; init; } = 2.5f;

    public void Reset() => Apply(From, To, 0, 0);

    public Routine Animate() => Run(To, 0);

    /// Flies to that position in the world.
    public Routine Animate(Vector3 target) => Run(To with { Position = target - Transform.Parent!.Position + To.Position }, Height);

    private Routine Run(TransformState to, float height)
    {
        for (var time = 0f; time < AnimationDuration; time += Clock.Delta)
        {
            Apply(From, to, time / AnimationDuration, height);
            yield return Wait.Frame;
        }
        Apply(From, to, 1, height);
    }

    private void Apply(TransformState from, TransformState to, float progress, float height)
    {
        Rotator.Speed = RotateSpeedCurve.At(progress) * RotateMaxSpeed;
        TransformState.Lerp(from, to, Curve.At(progress)).Apply(Transform, isWorldSpace: false, ignoreRotation: true);
        Transform.LocalPosition += Vector3.Up * (height * 4 * progress * (1 - progress));
    }
}
