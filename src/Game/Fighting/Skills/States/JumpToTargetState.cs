namespace Korrin.Units.CoreUnit.Skills;

/// A jump whose horizontal way is given and whose height comes from the animation.
public sealed class JumpToTargetState(IUnit unit) : BaseSkillState(unit), IPayloadState<ITargetPositionProvider, float, float>
{
    private ITargetPositionProvider _targetPositionProvider = null!;
    private float _duration;
    private float _targetPositionOffset;

    /// Sets up the jump: its duration in seconds, and the metres before the target where it ends.
    public void Enter(ITargetPositionProvider targetPositionProvider, float duration, float targetPositionOffset)
    {
        _targetPositionProvider = targetPositionProvider;
        _duration = duration;
        _targetPositionOffset = targetPositionOffset;
    }

    public Routine Play() => Play(null);

    /// The share of the way over the share of the time.
    public Routine Play(Curve? horizontalAxisCurve) =>
        Unit.Leap(_duration, horizontalAxisCurve, () => _targetPositionProvider.Position - Unit.Body.Forward * _targetPositionOffset);

    public void Exit() => Unit.Movement.DisableRootMotion = false;

    public void Interrupt() => Exit();
}
