namespace Korrin.Units.CoreUnit.Combat;

/// How a unit dies and comes back.
public interface IDeathHandler
{
    event Action<IUnit>? OnDead;

    /// All that there is to see of it is over.
    event Action<IUnit>? OnDeathFinished;
    event Action<IUnit>? OnRevive;

    /// Who waited for the killing skill waits no longer.
    void StopDeathRequest();

    /// A dying unit dies, now or once the killing skill is done, unless a reaction sees to it.
    void RequestDeath(bool waitForSkillComplete);
    void Revive();

    /// Of a dying unit, once.
    void Death();

    /// Whatever state it is in.
    void ForceDeath();
}
