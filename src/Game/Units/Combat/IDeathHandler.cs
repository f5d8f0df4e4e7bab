namespace Korrin.Units.CoreUnit.Combat;

/// How a unit dies and comes back.
public interface IDeathHandler
{
    void Death();
    void Revive();
}
