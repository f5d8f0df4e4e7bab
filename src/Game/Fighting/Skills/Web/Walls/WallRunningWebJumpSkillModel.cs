namespace Korrin.Units.CoreUnit.Skills;

/// Pulls the hero up the last part of the wall and on to the roof.
public sealed class WallRunningWebJumpSkillModel : AbstractWallWebJumpModel
{
    /// Metres a second, over the edge.
    public float PushToRoofForce { get; init; }

    /// Seconds until the hero faces the direction of movement.
    public float ResetForwardDuration { get; init; }

    /// Metres above the roof that the initial speed is calculated for.
    public float MinimalHeightOverRoof { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WallRunningWebJumpSkill>(unit, this);
}
