using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Catches the wall in a fall, left and right hand in turn. Whoever hangs too long falls for good.
public sealed class WallHangingSkill(IUnit unit, WallHangingSkillModel data, IConfigProviderService configProviderService, ICameraManager cameraManager, IInputManager inputManager)
    : AbstractActiveSkill<WallHangingSkillModel>(unit, data, configProviderService)
{
    private readonly InputActionState? _jumpInput = data.JumpSkill is { } jump ? inputManager.States.GetActionState(jump.SkillFamily) : null;

    private Vector3 _intoWall;
    private bool _isLeftHand;
    private float _delayTime;

    /// Direction into the wall.
    protected override void InitializeParameters(object[] args) => _intoWall = args is [Vector3 intoWall, ..] ? intoWall : UnitBody.Forward;

    protected override void OnUse(ButtonState buttonState)
    {
        UnitBody.Velocity = Vector3.Zero;
        _isLeftHand = !_isLeftHand;
        _jumpInput?.OnSetState += SetJumpState;
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        cameraManager.SetCamera(CameraType.WallHanging);
        Unit.State.Attributes.TryApply(WallHanging);
        UnitBody.Forward = _intoWall.Flat;
        var duration = Unit.Animator.SetTrigger(_isLeftHand ? Data.StartLeftHangingAnimation : Data.StartRightHangingAnimation);
        yield return Wait.Seconds(duration * Data.HangingAnimationScale);
        yield return Wait.For(WaitAndBlockHanging(Data.HangingTime - duration * (1 - Data.HangingAnimationScale)));
    }

    protected override void FinalizeSkill()
    {
        _jumpInput?.OnSetState -= SetJumpState;
        Unit.State.Attributes.TryRemove(WallHanging);
        UnitBody.Velocity = Vector3.Zero;
    }

    private Routine WaitAndBlockHanging(float duration)
    {
        for (_delayTime = 0; _delayTime < duration; _delayTime += Clock.Delta)
        {
            var stick = Unit.State.StickDirection;
            if (Data is { EnableAutoJump: true, JumpSkill: { } jump } && !stick.IsZero())
            {
                Interrupt();
                UnitBody.Forward = stick.ToVector3().Normalized;
                var leap = Unit.CombatManager.ActiveSkills?.Get(jump);
                leap?.Interrupt(); // the one that led here may still go on
                leap?.Use(ButtonState.None, []);
                yield break;
            }
            yield return Wait.Frame;
        }
        Unit.State.Attributes.TryApply(WallHangingBlocked);
    }

    private void SetJumpState(string action, ButtonState state, float duration)
    {
        if (state == ButtonState.Press) _delayTime = 0;
    }
}
