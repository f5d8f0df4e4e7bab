/*
 * Lets go of the jump input without waiting for the player. A press or hold in mid-air is released
 * at once; one on the ground, a wall or an obstacle starts ReleaseInTime, which waits for the
 * jump's hold time or an edge. _autoRelease holds this one coroutine, and both a real release and
 * disabling the skill stop it.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class JumpObserverPassiveSkillModel : PassiveSkillModel
{
    public required AbstractJumpSkillModel Jump { get; init; }
    public bool EnableEdgeAutoJump { get; init; }

    /// Metres ahead.
    public float DistanceToEdge { get; init; }

    /// Metres a second.
    public float MinimalVelocityToAutoJump { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<JumpObserverPassiveSkill>(this, unit);
}

/// Releases the jump button when holding it longer has no effect, and at the edge of the ground.
public sealed class JumpObserverPassiveSkill(JumpObserverPassiveSkillModel model, IUnit unit, IInputManager inputManager)
    : AbstractPassiveSkill<JumpObserverPassiveSkillModel>(model, unit)
{
    /// <summary>
    /// States off the ground from which the release timer may still start.
    /// </summary>
    private static readonly UnitAttribute[] Carried = [UnitAttributesUtility.WallHanging, UnitAttributesUtility.Vaulting];

    private readonly InputActionState _jumpInput = inputManager.States.GetActionState(model.Jump.SkillFamily);
    private readonly CoroutineContainer _autoRelease = new();

    private bool CanStartReleaseTimer => Unit.State.IsOnGround || Unit.HasAnyAttribute(Carried);
    /// <summary>
    /// The detector's answer is negated: the unit counts as at the edge when nothing is found
    /// within DistanceToEdge. The other conditions limit this to a fast unit on the ground under
    /// joystick control.
    /// </summary>
    private bool IsAtEdge =>
        Model.EnableEdgeAutoJump
        && Unit.State.IsOnGround
        && Unit.Body.Velocity.Length() >= Model.MinimalVelocityToAutoJump
        && Unit.HasAttribute(UnitAttributesUtility.ControlledByJoystick)
        && !Unit.Detector.HasEdgeForwardWhileClimbing(out _, Model.DistanceToEdge);

    protected override void EnableOnUnit() => _jumpInput.OnSetState += JumpStateChanged;

    protected override void DisableOnUnit()
    {
        _jumpInput.OnSetState -= JumpStateChanged;
        _autoRelease.Stop();
    }

    private void JumpStateChanged(string action, ButtonState state, float duration)
    {
        if (state == ButtonState.Release)
            _autoRelease.Stop();
        if (state is not (ButtonState.Press or ButtonState.Hold))
            return;
        // Below, a timer that is already playing is left alone, so a Hold after the Press does not
        // start the hold time again.
        if (!CanStartReleaseTimer)
        {
            _autoRelease.Stop();
            _jumpInput.LetGo();
        }
        else if (!_autoRelease.IsPlaying)
            _autoRelease.Start(ReleaseInTime());
    }

    private Routine ReleaseInTime()
    {
        // Whichever comes first ends the wait: the hold time, the loss of the unit or the edge.
        for (var time = 0f; time < Model.Jump.HighJumpHoldTime && Unit.IsExist && !IsAtEdge; time += Clock.Delta)
            yield return Wait.Frame;
        // A unit that is in the air by now keeps the button held until it is on the ground,
        // hanging or vaulting again.
        while (Unit.IsExist && !CanStartReleaseTimer)
            yield return Wait.Frame;
        _jumpInput.LetGo();
    }
}
