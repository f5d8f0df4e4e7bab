namespace Korrin.World;

/// Grows from its first scale to the final one each time it is enabled.
public sealed class ScaleOnEnable : SceneComponent
{
    public Curve Curve { get; init; } = Curve.Line(0, 0, 1, 1);
    public Vector3 TargetScale { get; init; } = Vector3.One;

    /// Seconds.
    public float Duration { get; init; } = 0.5f;

    protected override void OnEnabled() => StartRoutine(Grow(Transform.LocalScale));

    private Routine Grow(Vector3 begin)
    {
        for (var time = 0f; time < Duration; time += Clock.Delta)
        {
            Transform.LocalScale = Vector3.Lerp(begin, TargetScale, Curve.At(time / Duration).Clamped01);
            yield return Wait.Frame;
        }
        Transform.LocalScale = Vector3.Lerp(begin, TargetScale, Curve.At(1).Clamped01);
    }
}
