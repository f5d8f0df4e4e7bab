/*
 * Moves the unit along curves for as long as the jump animation lasts. Play reads the target's
 * position anew in each frame, so a moving target bends the way, and it needs the fields that
 * Enter stores.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// A jump that follows its target; the farther, the higher. Walls can stop it.
public sealed class CurveJumpState(IUnit unit) : BaseSkillState(unit), IPayloadState<JumpData, ITargetPositionProvider>
{
    private JumpData _jumpData = null!;
    private ITargetPositionProvider _targetPositionProvider = null!;

    public void Enter(JumpData jumpData, ITargetPositionProvider targetPositionProvider)
    {
        _jumpData = jumpData;
        _targetPositionProvider = targetPositionProvider;
    }

    public Routine Play()
    {
        var duration = Unit.Animator.SetTrigger(_jumpData.JumpTrigger);
        var start = Unit.Body.Position;
        for (var time = 0f; time < duration; )
        {
            time += Clock.Delta;
            yield return Wait.Frame;
            var target = _targetPositionProvider.Position;
            var height = _jumpData.JumpHeight * _jumpData.JumpMaxHeightFunction.At(Vector3.Distance(target, Unit.Body.Position));
            var next = Vector3.Blend(start, target, _jumpData.JumpAceleration.At(time / duration));
            // Replaces the blended height. From 0 to a target at 1 with a height of 2, a curve
            // value of 0.5 gives 1.5.
            next.Y = float.Lerp(start.Y, target.Y + height, _jumpData.JumpCurve.At(time / duration).Clamped01);
            Unit.Body.ForceMoveTo(next);
        }
    }

    public void Exit() { }

    public void Interrupt() { }
}
