namespace Korrin.Units.CoreUnit.Combat;

/// The settings for moving a ragdoll.
public interface IRagdollBehaviourConfig;

public sealed record AnimationCurveRagdollBehaviourConfig : IRagdollBehaviourConfig
{
    /// The movement, over the share of the duration.
    public Curve MoveCurve { get; init; } = Curve.Constant(0);

    /// Metres for a curve value of 1.
    public float MoveCurveScale { get; init; } = 7;
    public float Duration { get; init; }
}

/// Moves a ragdoll up and down along a curve.
public sealed class AnimationCurveRagdollProcessor(AnimationCurveRagdollBehaviourConfig config) : HangingRagdollProcessor
{
    private float _time;

    public override void Initialize(RagdollController ragdollController)
    {
        base.Initialize(ragdollController);
        _time = 0;
    }

    public override float ProcessRagdoll(float deltaTime)
    {
        var height = config.MoveCurve.At(config.Duration > 0 ? _time / config.Duration : 1);
        Joint.Position = InitialPosition + Vector3.Up * (height * config.MoveCurveScale);
        _time += deltaTime;
        return height;
    }
}
