namespace Korrin.Units.CoreUnit.Combat;

/// Handles the death and the revival of a unit.
public interface IDeathHandler
{
    event Action<IUnit>? OnDead;

    /// Raised when the visible effects of the death are over.
    event Action<IUnit>? OnDeathFinished;
    event Action<IUnit>? OnRevive;

    /// Starts the dying. From now on the unit dies in any case.
    void Begin();

    /// Forgets a death that waits for the killing skill.
    void StopDeathRequest();

    /// Kills a dying unit now, or after the killing skill has ended, unless a reaction does it.
    void RequestDeath(bool waitForSkillComplete);
    void Revive();

    /// Kills a dying unit. Later calls do nothing.
    void Death();

    /// Kills a unit in any state.
    void ForceDeath();
}
