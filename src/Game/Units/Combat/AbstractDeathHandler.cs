/*
 * Takes a unit through death and back by changing its attributes, health, skills, movement and
 * layer. RequestDeath leads to Death only for a unit marked as Dying, while Revive undoes the
 * marks, health and layer.
 */
namespace Korrin.Units.CoreUnit.Combat;

public abstract class AbstractDeathHandler(IUnit unit, ISignalObserver signalObserver) : IDeathHandler
{
    protected IUnit Unit => unit;
    protected ISignalObserver SignalObserver => signalObserver;

    public virtual void Death()
    {
        unit.State.Attributes.TryApply(UnitAttributesUtility.Dead);
        unit.State.SetHealth(0);
        unit.CombatManager?.InterruptAll();
        unit.Movement.StopMove();
        unit.UseTransparentLayer();
        // Fired last, so that listeners find the unit already marked dead, without health and with
        // its skills interrupted.
        unit.Events.Fire(new UnitDeathSignal(unit));
    }

    public void RequestDeath(bool waitForSkillComplete)
    {
        if (unit.HasAttribute(UnitAttributesUtility.Dying)) Death();
    }

    public virtual void Revive()
    {
        // Reset comes first: the attributes that passive skills give are put back after it and
        // would otherwise be lost.
        unit.State.Attributes.Reset();
        unit.RestorePassiveSkillAttributes();
        unit.Health?.Restore();
        unit.RestoreLayer();
    }
}
