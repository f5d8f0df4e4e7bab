namespace Korrin.Units.CoreUnit.Combat;

/// What is happening to a unit.
public interface IUnitReactionManager
{
    event Action<IUnitReaction, SkillStatus>? ReactionSwitchState;
    bool HasActive { get; }

    /// Whether anything new may happen to the unit: not while somebody has taken it over.
    bool CanStartReactions { get; set; }
    IEnumerable<IUnitReaction> ActiveReactions { get; }

    /// The reactions that are still to come.
    IEnumerable<IUnitReaction> StoredSequence { get; }

    /// Ends all reactions, and stops the unit too.
    void InterruptAll();

    /// Starts reactions, one after the other, instead of what was still to come. What runs goes on beside them.
    void TryStart(IReadOnlyList<UnitReactionData> sequence);
    IUnitReaction GetReaction<T>()
        where T : IUnitReaction;
    IUnitReaction GetReaction(Type reactionType);
}
