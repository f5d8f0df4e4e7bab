namespace Korrin.Units.CoreUnit.Skills;

/// An attack on one enemy who already hangs on a thread.
public interface IWebSkill
{
    IUnit? SelectedEnemy { get; }

    /// Takes the thread over.
    void Use(IUnit targetUnit, IWebRenderer? webRope);

    /// Without starting.
    void SetTarget(IUnit? targetUnit);
}
