namespace Korrin.Units.CoreUnit.Skills;

/// A pull up the last bit of the wall and on to the roof.
public sealed class WallRunningWebJumpSkillModel : AbstractWallWebJumpModel
{
    /// Metres a second, over the edge.
    public float PushToRoofForce { get; init; }

    /// Seconds until the hero looks where it goes.
    public float ResetForwardDuration { get; init; }

    /// Metres above the roof at which the start aims.
    public float MinimalHeightOverRoof { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WallRunningWebJumpSkill>(unit, this);
}
