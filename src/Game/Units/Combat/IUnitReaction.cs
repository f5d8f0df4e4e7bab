/*
 * Shows how far a reaction has come, on the same SkillStatus scale that skills use.
 */
namespace Korrin.Units.CoreUnit.Combat;

public interface IUnitReaction
{
    SkillStatus Status { get; }
}
