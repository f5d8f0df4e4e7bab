namespace Korrin.Units.CoreUnit.Combat;

public abstract class AbstractDeathHandler(IUnit unit, ISignalObserver signalObserver) : IDeathHandler
{
    public event Action<IUnit>? OnDead;

    protected IUnit Unit => unit;
    protected ISignalObserver SignalObserver => signalObserver;

    public virtual void Death()
    {
        unit.State.Attributes.TryApply(UnitAttributesUtility.Dead);
        unit.State.SetHealth(0);
        unit.CombatManager?.InterruptAll();
        unit.Movement.StopMove();
        unit.UseTransparentLayer();
        OnDead?.Invoke(unit);
        unit.Events.Fire(new UnitDeathSignal(unit));
    }

    public void RequestDeath(bool waitForSkillComplete)
    {
        if (unit.HasAttribute(UnitAttributesUtility.Dying)) Death();
    }

    public virtual void Revive()
    {
        unit.State.Attributes.Reset();
        unit.RestorePassiveSkillAttributes();
        unit.Health?.Restore();
        unit.RestoreLayer();
    }
}
