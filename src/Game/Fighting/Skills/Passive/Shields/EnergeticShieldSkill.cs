using static Korrin.Units.CoreUnit.StatsUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class EnergeticShieldSkillModel : PassiveSkillModel
{
    /// How many hits the shield takes.
    public int Strength { get; init; } = 3;

    /// Seconds until it is back.
    public float Cooldown { get; init; } = 5;
    public int BreakPriority { get; init; } = 3;

    /// The hit that the shield gives back, for those who have learnt it.
    public DamageObject ReflectionDamage { get; init; } = new();

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<EnergeticShieldSkill>(this, unit);
}

/// Tells the player's shield how strong it is. Whoever stands in for the hero has none.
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

    /// Every passive skill may have changed the numbers of the shield.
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
