namespace Korrin.Units.CoreUnit.Skills;

/// A unit that is stunned until the attack on it lands.
public sealed class TransfixedUnit
{
    private IUnit? _unit;

    public void Take(IUnit? unit)
    {
        if (unit is not { IsExist: true })
            return;
        _unit = unit;
        unit.CombatManager.ReactionManager?.InterruptAll();
        unit.State.Attributes.Hold(this, UnitAttributesUtility.Stunned);
        unit.Body.Gravity = false;
        unit.Movement.StopMove();
    }

    /// Releases the unit. Call it before the hit, because a stunned unit is not moved by hits.
    public void LetGo()
    {
        if (_unit is { IsExist: true } unit)
        {
            unit.State.Attributes.Release(this);
            unit.Body.Gravity = true;
        }
        _unit = null;
    }
}
