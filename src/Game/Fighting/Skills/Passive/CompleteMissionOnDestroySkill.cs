/*
 * Ends an enemy wave as soon as the unit with this skill begins to die. While enabled, the skill
 * listens to the unit's attribute changes, and the first one that finds StartDying fires
 * CompleteWaveSignal with the unit's enemy group.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class CompleteMissionOnDestroySkillModel : ChargesPassiveSkillModel
{
    public override IPassiveSkill CreateSkill(IUnit unit, Container container) =>
        new CompleteMissionOnDestroySkill(this, unit, container.Get<ISignalObserver>());
}

/// Completes the whole wave of enemies when its unit dies.
public sealed class CompleteMissionOnDestroySkill(CompleteMissionOnDestroySkillModel model, IUnit unit, ISignalObserver signalObserver)
    : AbstractChargesPassiveSkill<CompleteMissionOnDestroySkillModel>(model, unit)
{
    protected override void EnableOnUnit() => Unit.State.Attributes.OnAttributesChanged += CompleteWhenDying;

    protected override void DisableOnUnit()
    {
        base.DisableOnUnit();
        Unit.State.Attributes.OnAttributesChanged -= CompleteWhenDying;
    }

    private void CompleteWhenDying()
    {
        if (!Unit.HasAttribute(UnitAttributesUtility.StartDying))
            return;
        // Unsubscribes before firing, so further attribute changes during the death do not
        // complete the wave again.
        Unit.State.Attributes.OnAttributesChanged -= CompleteWhenDying;
        if (Unit.EnemyController?.EnemyGroup is { } group)
            signalObserver.Fire(new CompleteWaveSignal(group));
    }
}
