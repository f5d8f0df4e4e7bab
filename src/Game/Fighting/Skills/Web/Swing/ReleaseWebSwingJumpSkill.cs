using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// A leap as if a swing had been let go. Degrees, metres a second.
public sealed class ReleaseWebSwingJumpSkillModel : ActiveSkillModel
{
    public required WebSwingingSkillModel WebSwingingSkill { get; init; }
    public float Angle { get; init; }
    public float Velocity { get; init; }

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ReleaseWebSwingJumpSkill>(unit, this);
}

/// Leaps like at the end of a swing, without one.
public sealed class ReleaseWebSwingJumpSkill(
    IUnit unit,
    ReleaseWebSwingJumpSkillModel data,
    IConfigProviderService configProviderService,
    IGameFeaturesConfiguration gameFeaturesConfiguration
) : AbstractActiveSkill<ReleaseWebSwingJumpSkillModel>(unit, data, configProviderService)
{
    private readonly AirJumps _airJumps = new(unit, 1);

    /// Whoever still holds the button when he lands has landed: off the ground it takes a press.
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        (buttonState != ButtonState.Hold || !Unit.State.IsOnGround) && _airJumps.CanJump && base.IsAvailable(family, buttonState);

    protected override void OnBeforeUse(ButtonState buttonState) => _airJumps.Jump();

    protected override Routine SkillSequence()
    {
        Unit.ResetSkinLookDirection();
        var swing = Data.WebSwingingSkill;
        var least = gameFeaturesConfiguration.IsWebSwingOnTapEnabled ? swing.ReleaseVelocityMinimalYTap : swing.ReleaseVelocityMinimalY;
        UnitBody.Velocity = swing.GetLaunch(Data.Angle, UnitBody.Forward * Data.Velocity, vertical => MathF.Max(least, vertical));
        if (swing.GetCompleteConfig(Data.Angle, RandomServiceProvider.GetDefault())?.ReleaseAnimation is not { } release)
            yield break;
        // The hero counts as in the air first, or the ground would hold him.
        Unit.State.Attributes.TryApply(InAir);
        UnitBody.ApplyVelocity(Clock.Delta);
        Unit.State.Attributes.TryApply(PlayingWebJumpAnimation);
        yield return Wait.For(StartTrigger(release));
    }

    protected override void FinalizeSkill() => Unit.State.Attributes.TryRemove(PlayingWebJumpAnimation);
}
