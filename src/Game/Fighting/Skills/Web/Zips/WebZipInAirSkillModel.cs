namespace Korrin.Units.CoreUnit.Skills;

/// The dash through the air when there is nothing to zip to. Metres a second.
public sealed class WebZipInAirSkillModel : ActiveSkillModel
{
    public IUnitCondition? IsOnAir { get; init; }

    /// The dash is not available while this condition holds.
    public IUnitCondition? IsWallRunning { get; init; }

    /// The layers that end the dash.
    public Layers CancelLayer { get; init; }

    /// Shares of the speed, over the dash.
    public Curve AccelerationPattern { get; init; } = Curve.Constant(1);

    /// The speed of the dash. A hero who is already faster keeps that speed.
    public float FlySpeed { get; init; }

    /// The animation of the dash. It is stretched to the dash's duration.
    public AnimatorTriggerInfo? TowardJumpAnimation { get; init; }
    public Vector3 CameraBaseDamping { get; init; }
    public Vector3 CameraZipDamping { get; init; }

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebZipInAirSkill>(unit, this);
}
