namespace Korrin.Units.CoreUnit.Skills;

public sealed class GlidingSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpBeginAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpFlyAnimation { get; init; } = new();

    /// Metres a second.
    public float JumpVerticalVelocity { get; init; }
    public float JumpForwardVelocity { get; init; }

    /// Seconds at least that the leap throws it up.
    public float IncreaseVelocityDuration { get; init; }

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<GlidingSkill>(unit, this);
}

/// Opens the wings; from the ground only after a leap. The movement glides.
public sealed class GlidingSkill(IUnit unit, GlidingSkillModel model, IConfigProviderService configs, ICameraManager cameraManager)
    : AbstractActiveSkill<GlidingSkillModel>(unit, model, configs)
{
    private static readonly NameId ShowWingsTriggerHash = "ShowWings";

    private Vector3 _cachedVelocity;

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
        if (!Unit.State.IsOnGround)
            yield break;
        if (Unit.HasAttribute(UnitAttributesUtility.OnPillar))
            Unit.TurnOffPillar(cameraManager.MainCamera?.Transform);
        yield return Wait.For(StartTrigger(Data.JumpBeginAnimation));
        var duration = MathF.Max(Data.IncreaseVelocityDuration, Unit.Animator.SetTrigger(Data.JumpFlyAnimation));
        Unit.TurnVelocityToForward(
            UnitBody.Velocity + UnitBody.Transform.Up * Data.JumpVerticalVelocity + UnitBody.Forward * Data.JumpForwardVelocity
        );
        Unit.ApplyGravityUntilAsync(() => IsRunning && Unit.IsExist).Forget();
        for (var time = 0f; time <= duration; time += Clock.Delta)
        {
            Unit.ResetSkinLookDirection();
            yield return Wait.Frame;
            Unit.TurnVelocityToForward(UnitBody.Velocity);
            UnitBody.ApplyVelocity(Clock.Delta);
        }
    }

    /// Who was stopped on the way has no wings.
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
