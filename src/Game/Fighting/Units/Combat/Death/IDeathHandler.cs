namespace Korrin.Units.CoreUnit.Combat;

/// How a unit dies and comes back.
public interface IDeathHandler
{
    event Action<IUnit>? OnDead;

    /// All that there was to see of a death is over.
    event Action<IUnit>? OnDeathFinished;
    event Action<IUnit>? OnRevive;

    /// Lets a unit begin to die: from now on its life ends, one way or the other.
    void Begin();

    /// Cries out at the blow that kills, though the death itself may wait until the unit has landed.
    void CryOut();

    /// Forgets a death that waits for the killing skill.
    void StopDeathRequest();

    /// Lets a dying unit die, now or once the killing skill is done, unless a reaction sees to it.
    void RequestDeath(bool waitForSkillComplete);
    void Revive();

    /// Ends the life of a dying unit, once.
    void Death();

    /// Ends the life of a unit, whatever state it is in.
    void ForceDeath();
}
