namespace Korrin.Units.CoreUnit.Combat;

/// What is happening to a unit.
public interface IUnitReactionManager
{
    bool HasActive { get; }
    IEnumerable<IUnitReaction> ActiveReactions { get; }
    IEnumerable<IUnitReaction> StoredSequence { get; }
    event Action<IUnitReaction, SkillStatus>? ReactionSwitchState;
}
