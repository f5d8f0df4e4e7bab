namespace Korrin.Units.CoreUnit.Combat;

/// How a unit dies and comes back.
public interface IDeathHandler
{
    void Death();
    /// A dying unit dies, now or once the killing skill is done.
    void RequestDeath(bool waitForSkillComplete);
    void Revive();
}
