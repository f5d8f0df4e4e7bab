namespace Korrin.Units.CoreUnit.Skills;

/// The dash through the air when there is nothing to zip to. Metres a second.
public sealed class WebZipInAirSkillModel : ActiveSkillModel
{
    public IUnitCondition? IsOnAir { get; init; }

    /// The condition that must not hold.
    public IUnitCondition? IsWallRunning { get; init; }

    /// What ends it.
    public Layers CancelLayer { get; init; }

    /// Shares of the speed, over the dash.
    public Curve AccelerationPattern { get; init; } = Curve.Constant(1);

    /// The speed of the dash; whoever comes faster stays so.
    public float FlySpeed { get; init; }

    /// The animation of the dash, which takes as long as that.
    public AnimatorTriggerInfo? TowardJumpAnimation { get; init; }
    public Vector3 CameraBaseDamping { get; init; }
    public Vector3 CameraZipDamping { get; init; }

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebZipInAirSkill>(unit, this);
}
