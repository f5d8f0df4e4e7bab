namespace Korrin.Units.CoreUnit.Skills;

/// A jump that goes across as told, and up and down as the animation does it.
public sealed class JumpToTargetState(IUnit unit) : BaseSkillState(unit), IPayloadState<ITargetPositionProvider, float, float>
{
    private ITargetPositionProvider _targetPositionProvider = null!;
    private float _duration;
    private float _targetPositionOffset;

    /// Sets the jump up: seconds, and metres before the target.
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
