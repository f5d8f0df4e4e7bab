using static Korrin.Units.CoreUnit.StatsUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class EnergeticShieldSkillModel : PassiveSkillModel
{
    /// The number of hits that the shield absorbs.
    public int Strength { get; init; } = 3;

    /// Seconds until a broken shield is restored.
    public float Cooldown { get; init; } = 5;
    public int BreakPriority { get; init; } = 3;

    /// The damage of reflected hits, for players who have learnt the reflection.
    public DamageObject ReflectionDamage { get; init; } = new();

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<EnergeticShieldSkill>(this, unit);
}

/// Passes the stats to the player's shield. Only the player's own unit has one.
public sealed class EnergeticShieldSkill(EnergeticShieldSkillModel model, IUnit unit, IPlayerEnergeticShieldService shield)
    : AbstractPassiveSkill<EnergeticShieldSkillModel>(model, unit)
{
    protected override void EnableOnUnit()
    {
        if (!Unit.IsPlayer())
            return;
        shield.SetPlayer(Unit.Stats.Preset);
        if (Unit.CombatManager.PassiveSkills is not { } passives)
            return;
        passives.OnActivated += UpdateStats;
        passives.OnDeactivated += UpdateStats;
    }

    protected override void DisableOnUnit()
    {
        if (!Unit.IsPlayer())
            return;
        shield.SetPlayer(null);
        if (Unit.CombatManager.PassiveSkills is not { } passives)
            return;
        passives.OnActivated -= UpdateStats;
        passives.OnDeactivated -= UpdateStats;
    }

    /// Any passive skill may have changed the stats of the shield.
    private void UpdateStats(IPassiveSkill changed)
    {
        var stats = Unit.Stats;
        var hits = Model.Strength + (int)stats.GetStat(GADGET_ENERGETIC_SHIELD_STRENGTH);
        shield.UpdateStats(
            Model,
            Model.Cooldown + stats.GetStat(GADGET_ENERGETIC_SHIELD_COOLDOWN),
            new(hits, stats.GetStat(GADGET_ENERGETIC_SHIELD_REFLECTION) != 0, Model.BreakPriority, Model.ReflectionDamage)
        );
    }
}
