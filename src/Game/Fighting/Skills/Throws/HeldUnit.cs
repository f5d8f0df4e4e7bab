namespace Korrin.Units.CoreUnit.Skills;

/// A unit that somebody has got hold of: nothing else moves or hits it until it is let go.
public sealed class HeldUnit
{
    private IUnit? _unit;

    public void Take(IUnit unit)
    {
        _unit = unit;
        unit.Movement.StopMove();
        unit.Body.SetIsTrigger(true);
        unit.Body.Gravity = false;
        unit.UseSkillLayer();
    }

    public void LetGo()
    {
        if (_unit is { IsExist: true } unit)
        {
            unit.Body.SetIsTrigger(false);
            unit.Body.Gravity = true;
            unit.RestoreLayer();
        }
        _unit = null;
    }

    /// From wherever it is.
    public void Drop()
    {
        var unit = _unit;
        LetGo();
        if (unit is { IsExist: true }) unit.CombatManager.StartReactions([new FallDownReactionData()]);
    }
}
