using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Holds on to a wall during a fall, alternately with the left and the right hand. After HangingTime the hero lets go and falls.
public sealed class WallHangingSkill(
    IUnit unit,
    WallHangingSkillModel data,
    IConfigProviderService configProviderService,
    ICameraManager cameraManager,
    IInputManager inputManager
) : AbstractActiveSkill<WallHangingSkillModel>(unit, data, configProviderService)
{
    /// How far the stick must point at the wall to climb it: 1 is straight ahead.
    private const float IntoWall = 0.5f;

    /// The least free height in metres above the head. With less, a jump up the wall would end at the same place.
    private const float LeastRoom = 1;

    private readonly InputActionState? _jumpInput = data.JumpSkill is { } jump
        ? inputManager.States.GetActionState(jump.SkillFamily)
        : null;

    private Vector3 _intoWall;
    private bool _isLeftHand;
    private float _delayTime;

    private IActiveSkill? Jump => Data.JumpSkill is { } jump ? Unit.CombatManager.ActiveSkills?.Get(jump) : null;

    /// The arguments of the lowest possible jump, from the hand that holds.
    private object[] JumpByHand => [0f, _isLeftHand];

    /// Whether a jump can lead up. Under eaves the jump first moves out from under them.
    private bool HasWayUp =>
        !Physics.Cast(new(UnitBody.Position, Vector3.Up), UnitBody.Height + LeastRoom, Ground.Solid, out _)
        || Eaves.Over(Unit, -_intoWall.Flat.Normalized, LeastRoom) is { Edge: not null };

    /// Its argument: the direction into the wall.
    protected override void InitializeParameters(object[] args) => _intoWall = args is [Vector3 intoWall, ..] ? intoWall : UnitBody.Forward;

    protected override void OnUse(ButtonState buttonState)
    {
        UnitBody.Velocity = Vector3.Zero;
        _isLeftHand = !_isLeftHand;
        Jump?.SetParameters(JumpByHand);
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
            // A hero who hangs on an overhang has no wall ahead yet and cannot climb.
            if (
                Unit.Movement.Settings.EnableClimbing
                && Vector2.Dot(Unit.State.StickDirection, _intoWall.FromAbove) > IntoWall
                && Unit.Detector.HasWallForward(out var _)
            )
            {
                Unit.State.Attributes.TryApply(BeginClimbing);
                yield break;
            }
            if (Data.EnableAutoJump && !Unit.State.StickDirection.IsZero() && HasWayUp && Jump is { } jump)
            {
                jump.Interrupt(); // the jump that led to this wall may still be running
                jump.Use(ButtonState.None, JumpByHand, insteadOf: this); // so that it does not count as a jump in the air
                yield break;
            }
            yield return Wait.Frame;
        }
        Unit.State.Attributes.TryApply(WallHangingBlocked);
    }

    private void SetJumpState(string action, ButtonState state, float duration)
    {
        if (state == ButtonState.Press)
            _delayTime = 0;
    }
}
