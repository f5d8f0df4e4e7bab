namespace Korrin.Units.CoreUnit.Combat;

/// What is happening to a unit.
public interface IUnitReactionManager
{
    event Action<IUnitReaction, SkillStatus>? ReactionSwitchState;
    bool HasActive { get; }

    /// While false nothing new happens to the unit: somebody has taken it over.
    bool CanStartReactions { get; set; }
    IEnumerable<IUnitReaction> ActiveReactions { get; }

    /// What is still to come.
    IEnumerable<IUnitReaction> StoredSequence { get; }

    /// Stops the unit too.
    void InterruptAll();

    /// One after the other, instead of what was still to come. What runs goes on beside it.
    void TryStart(IReadOnlyList<UnitReactionData> sequence);
    IUnitReaction GetReaction<T>()
        where T : IUnitReaction;
    IUnitReaction GetReaction(Type reactionType);
}
