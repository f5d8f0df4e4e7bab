using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// A leap like the one at the end of a swing. Degrees, and metres a second.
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

    /// On the ground only a new press starts the leap. Otherwise a hero who lands with the button held would leap again at once.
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
        // The unit needs this attribute first. Otherwise the ground would hold it.
        Unit.State.Attributes.TryApply(InAir);
        UnitBody.ApplyVelocity(Clock.Delta);
        Unit.State.Attributes.TryApply(PlayingWebJumpAnimation);
        yield return Wait.For(StartTrigger(release));
    }

    protected override void FinalizeSkill() => Unit.State.Attributes.TryRemove(PlayingWebJumpAnimation);
}
