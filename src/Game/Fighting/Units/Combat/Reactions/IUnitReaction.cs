namespace Korrin.Units.CoreUnit.Combat;

/// One reaction of a unit. Its status is a success when it has ended, and a failure when it was interrupted.
public interface IUnitReaction
{
    SkillStatus Status { get; }

    /// Whether the reaction itself kills a dying unit at the right moment.
    bool HasDeathValidator { get; }

    /// Whether the unit goes on moving and using skills meanwhile.
    bool LeavesFree { get; }
    event Action<SkillStatus>? SetState;
    void Begin(UnitReactionData reactionData);
    void Interrupt();

    /// Makes the reaction count as not started, although it continues.
    void HideProcess();
}
