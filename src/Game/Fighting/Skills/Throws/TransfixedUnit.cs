namespace Korrin.Units.CoreUnit.Skills;

/// Somebody who sees it coming, and stays for it.
public sealed class TransfixedUnit
{
    private IUnit? _unit;

    public void Take(IUnit? unit)
    {
        if (unit is not { IsExist: true })
            return;
        _unit = unit;
        unit.CombatManager.ReactionManager?.InterruptAll();
        unit.State.Attributes.TryApply(UnitAttributesUtility.Stunned);
        unit.Body.Gravity = false;
        unit.Movement.StopMove();
    }

    /// Lets the unit go, before the hit: that would not move whoever is stunned.
    public void LetGo()
    {
        if (_unit is { IsExist: true } unit)
        {
            unit.State.Attributes.TryRemove(UnitAttributesUtility.Stunned);
            unit.Body.Gravity = true;
        }
        _unit = null;
    }
}
