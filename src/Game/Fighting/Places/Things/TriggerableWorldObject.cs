/*
 * Runs designer actions when a projectile or a skill reaches a world object. The subclasses decide
 * in Trigger and TriggerBySkill whether the hit counts, then call Raise, which asks the condition
 * that Construct built. Before Construct has run there is no condition, and Raise does nothing.
 */
namespace Korrin.World;

/// Reacts when a matching shot or skill reaches it and its condition holds.
public abstract class AbstractTriggerableWorldObject : SceneComponent, ITriggerableWorldObject
{
    private ICondition? _condition;

    public DesignerActions TriggerEvents { get; init; } = new();
    public IConditionConfig TriggerCondition { get; init; } = new TrueConditionConfig();

    public void Construct(IConditionFactory conditionFactory)
    {
        _condition = conditionFactory.Create(TriggerCondition);
        SceneObject.Tag = "Interactable";
    }

    public abstract void Trigger(Projectile projectile);
    public abstract void TriggerBySkill(IActiveSkill skill);

    protected override void OnGone() => _condition?.Dispose();

    protected void Raise()
    {
        if (_condition is { IsPassed: true })
            TriggerEvents.Run();
    }
}

/// Triggered by any shot.
public sealed class TriggerableWorldObject : AbstractTriggerableWorldObject
{
    public override void Trigger(Projectile projectile) => Raise();

    /// <summary>
    /// Skills that come without a projectile leave this object alone.
    /// </summary>
    public override void TriggerBySkill(IActiveSkill skill) { }
}

/// Triggered by certain skills and their shots.
public sealed class TriggerableBySkillWorldObject : AbstractTriggerableWorldObject
{
    public IReadOnlyList<SkillModel> AllowedSkills { get; init; } = [];

    public override void Trigger(Projectile projectile)
    {
        // A shot without damage data or without a skill is ignored; otherwise it counts as its
        // skill.
        if (projectile.Damage?.TemporaryData.Skill is { } skill)
            TriggerBySkill(skill);
    }

    public override void TriggerBySkill(IActiveSkill skill)
    {
        // Skills match by key, not by instance, so an empty list lets none through.
        if (AllowedSkills.Any(allowed => allowed.Key == skill.Key))
            Raise();
    }
}
