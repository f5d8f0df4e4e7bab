/*
 * Takes a hero from the ground or from mid-air into gliding. OnBeforeUse saves the body's
 * velocity, OnUse puts it back and starts SkillSequence, which carries out the leap frame by
 * frame. OnSkillComplete then sets GlidingInAir, the attribute that IsAvailable checks to refuse a
 * second start.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class GlidingSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpBeginAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpFlyAnimation { get; init; } = new();

    /// Metres a second.
    public float JumpVerticalVelocity { get; init; }
    public float JumpForwardVelocity { get; init; }

    /// The least duration of the upward leap in seconds.
    public float IncreaseVelocityDuration { get; init; }

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<GlidingSkill>(unit, this);
}

/// Opens the wings. From the ground the hero leaps first. The gliding itself is done by the movement state.
public sealed class GlidingSkill(IUnit unit, GlidingSkillModel model, IConfigProviderService configs, ICameraManager cameraManager)
    : AbstractActiveSkill<GlidingSkillModel>(unit, model, configs)
{
    private static readonly NameId ShowWingsTriggerHash = "ShowWings";

    private Vector3 _cachedVelocity;

    /// <summary>
    /// A unit without a ReactionManager passes the second test, which rejects only a manager with
    /// an active reaction.
    /// </summary>
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        base.IsAvailable(family, buttonState)
        && Unit.CombatManager.ReactionManager is not { HasActive: true }
        && !Unit.HasAttribute(UnitAttributesUtility.GlidingInAir);

    protected override void OnBeforeUse(ButtonState buttonState) => _cachedVelocity = UnitBody.Velocity;

    protected override void OnUse(ButtonState buttonState)
    {
        UnitBody.Velocity = _cachedVelocity;
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        // In the air there is no leap: the sequence ends here with the velocity that OnUse
        // restored.
        if (!Unit.State.IsOnGround)
            yield break;
        if (Unit.HasAttribute(UnitAttributesUtility.OnPillar))
            Unit.TurnOffPillar(cameraManager.MainCamera?.Transform);
        yield return Wait.For(StartTrigger(Data.JumpBeginAnimation));
        // The longer of the two counts: 0.5 s in the model and an animation of 0.8 s give 0.8 s.
        var duration = MathF.Max(Data.IncreaseVelocityDuration, Unit.Animator.SetTrigger(Data.JumpFlyAnimation));
        // Added once to the present velocity, so a run at 4 m/s with a JumpForwardVelocity of 3
        // takes off at 7 m/s ahead.
        Unit.TurnVelocityToForward(
            UnitBody.Velocity + UnitBody.Transform.Up * Data.JumpVerticalVelocity + UnitBody.Forward * Data.JumpForwardVelocity
        );
        // Runs beside the loop below, which itself adds no gravity, and stops with the skill or
        // the unit.
        Unit.ApplyGravityUntilAsync(() => IsRunning && Unit.IsExist).Forget();
        for (var time = 0f; time <= duration; time += Clock.Delta)
        {
            Unit.ResetSkinLookDirection();
            yield return Wait.Frame;
            Unit.TurnVelocityToForward(UnitBody.Velocity);
            UnitBody.ApplyVelocity(Clock.Delta);
        }
    }

    /// Only a completed skill opens the wings.
    protected override void OnSkillComplete()
    {
        Unit.Animator.Driver.SetTrigger(ShowWingsTriggerHash);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.GlidingInAir);
        base.OnSkillComplete();
    }

    protected override void FinalizeSkill()
    {
        Unit.ResetSkinLookDirection();
        base.FinalizeSkill();
    }
}
