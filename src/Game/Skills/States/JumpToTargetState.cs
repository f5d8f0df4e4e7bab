namespace Korrin.Units.CoreUnit.Skills;

/// Across as told, up and down as the animation does it.
public sealed class JumpToTargetState(IUnit unit) : BaseSkillState(unit), IPayloadState<ITargetPositionProvider, float, float>
{
    private ITargetPositionProvider _targetPositionProvider = null!;
    private float _duration, _targetPositionOffset;

    /// Seconds, and metres before the target.
    public void Enter(ITargetPositionProvider targetPositionProvider, float duration, float targetPositionOffset) =>
        (_targetPositionProvider, _duration, _targetPositionOffset) = (targetPositionProvider, duration, targetPositionOffset);

    public Routine Play() => Play(Curve.Line(0, 0, 1, 1));

    /// The share of the way over the share of the time.
    public Routine Play(Curve horizontalAxisCurve)
    {
        var (start, animated) = (Unit.Body.Position, 0f);
        return CoroutineExtention.StartLerp(_duration, share =>
        {
            var goal = _targetPositionProvider.Position - Unit.Body.Forward * _targetPositionOffset;
            animated += Unit.Animator.Driver.DeltaPosition.Y;
            Unit.Body.ForceMoveTo(Vector3.Blend(start, goal, horizontalAxisCurve.At(share)) + Vector3.Up * animated);
        });
    }

    public void Exit() { }
    public void Interrupt() { }
}
