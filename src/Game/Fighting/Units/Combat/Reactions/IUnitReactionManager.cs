namespace Korrin.Units.CoreUnit.Combat;

/// The reactions of a unit.
public interface IUnitReactionManager
{
    event Action<IUnitReaction, SkillStatus>? ReactionSwitchState;

    /// Whether a reaction controls the unit, so that it does not move by itself. Only the one that started last counts.
    bool HasActive { get; }

    /// Whether new reactions can start. False while another system controls the unit.
    bool CanStartReactions { get; set; }
    IEnumerable<IUnitReaction> ActiveReactions { get; }

    /// The reactions that have not started yet.
    IEnumerable<IUnitReaction> StoredSequence { get; }

    /// Ends all reactions, and stops the unit too.
    void InterruptAll();

    /// Starts a sequence of reactions. It replaces the reactions that have not started yet; running ones continue.
    void TryStart(IReadOnlyList<UnitReactionData> sequence);
    IUnitReaction GetReaction<T>()
        where T : IUnitReaction;
    IUnitReaction GetReaction(Type reactionType);
}
