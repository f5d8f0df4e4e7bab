/*
 * Blends the unit's position from where it stood when Play was called to the target's, with root
 * motion off until Exit or Interrupt.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// A slide straight to a place.
public sealed class SlideToPositionState(IUnit unit) : BaseSkillState(unit), IPayloadState<ITargetPositionProvider, float>
{
    private ITargetPositionProvider _targetPositionProvider = null!;
    private float _duration;

    /// Seconds.
    public void Enter(ITargetPositionProvider targetPositionProvider, float duration)
    {
        _targetPositionProvider = targetPositionProvider;
        _duration = duration;
    }

    public Routine Play()
    {
        // Read once, whereas the target's position is read anew at every step, so a moving target
        // is still reached.
        var start = Unit.Body.Position;
        Unit.Movement.DisableRootMotion = true;
        return CoroutineExtention.StartLerp(_duration, share => Unit.SetPosition(start, _targetPositionProvider.Position, share));
    }

    public void Exit() => Unit.Movement.DisableRootMotion = false;

    public void Interrupt() => Exit();
}
