/*
 * Holds the skill that BeginClimbingMovementState registers and starts; null starts none.
 */
namespace Korrin.Units.CoreUnit;

public sealed class BeginClimbMoveStateSettings : Asset
{
    public ActiveSkillModel? BeginClimbSkill { get; init; }
}
