namespace Korrin.Units.CoreUnit.Skills;

/// An attack on one enemy who already hangs on a thread.
public interface IWebSkill
{
    IUnit? SelectedEnemy { get; }

    /// Starts the attack and takes the thread over.
    void Use(IUnit targetUnit, IWebRenderer? webRope);

    /// Sets the enemy without starting the attack.
    void SetTarget(IUnit? targetUnit);
}
