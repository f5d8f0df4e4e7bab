/*
 * Delays a unit's death while the skill that killed it is still running. The constructor either
 * subscribes to the skill's status or requests death at once, and a Failed or Success status leads
 * to the same request later.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// Lets a dying unit die when the skill that killed it is over.
public sealed class UnitDeathListener
{
    private readonly IUnit _unit;
    private readonly IActiveSkill? _killingSkill;

    public UnitDeathListener(IUnit unit, IActiveSkill? killingSkill)
    {
        _unit = unit;
        _killingSkill = killingSkill;
        IsRunning = true;
        // A null skill doesn't match either, so the unit then dies inside the constructor.
        if (killingSkill is { Status: SkillStatus.Running })
            killingSkill.SubscribeOnSetStatus(OnSetSkillState);
        else
            RequestDeath();
    }

    public bool IsRunning { get; private set; }

    /// Stops waiting for the skill.
    public void Clear()
    {
        _killingSkill?.UnSubscribeOnSetStatus(OnSetSkillState);
        IsRunning = false;
    }

    private void OnSetSkillState(IActiveSkill skill, SkillStatus status)
    {
        if (status is SkillStatus.Failed or SkillStatus.Success)
            RequestDeath();
    }

    private void RequestDeath()
    {
        // Unsubscribing first keeps a further status change from requesting death twice.
        Clear();
        _unit.Stats.LastHit.Damage?.TemporaryData.Skill = null;
        _unit.DeathHandler.Death();
    }
}
