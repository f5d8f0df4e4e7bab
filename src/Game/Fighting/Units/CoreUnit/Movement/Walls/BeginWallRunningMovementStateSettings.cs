/*
 * Holds the skill that BeginWallRunningMovementState starts; with null it starts none.
 */
namespace Korrin.Units.CoreUnit;

public sealed class BeginWallRunningMovementStateSettings : Asset
{
    public ActiveSkillModel? BeginWallRunningSkill { get; init; }
}
