namespace Korrin.Units.CoreUnit.Combat;

/// One thing that can happen to a unit. Success: it is over; failed: it was interrupted.
public interface IUnitReaction
{
    SkillStatus Status { get; }

    /// Whether it ends the life of a dying unit itself, when its time has come.
    bool HasDeathValidator { get; }
    event Action<SkillStatus>? SetState;
    void Begin(UnitReactionData reactionData);
    void Interrupt();

    /// Makes it count as never begun, though it goes on.
    void HideProcess();
}
