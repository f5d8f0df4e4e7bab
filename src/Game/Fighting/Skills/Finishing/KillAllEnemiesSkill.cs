/*
 * Goes through the enemies that are around at the start and gives each a hit of twice its maximum
 * health, one per frame. An optional animation with a delay comes first. Enemies that are gone,
 * excluded or too far away are passed over without costing a frame.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class KillAllEnemiesSkillModel : ActiveSkillModel
{
    /// The animation, and the seconds until the first enemy is hit.
    public AnimatorTriggerInfo? Animation { get; init; }
    public float Breath { get; init; }

    /// Metres.
    public float KillAreaRadius { get; init; } = 30;

    /// Its amount is always replaced by a fatal one.
    public DamageObject Damage { get; init; } = new();
    public IReadOnlyList<UnitPreset> ExcludedUnits { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<KillAllEnemiesSkill>(unit, this);
}

/// Kills all enemies around, one after the other.
public sealed class KillAllEnemiesSkill(IUnit unit, KillAllEnemiesSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<KillAllEnemiesSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        // A copy, because the loop runs over several frames and the enemies around can change
        // meanwhile.
        var around = Unit.CombatManager.EnemyAround.ToArray();
        if (Data.Animation is { } animation)
        {
            Unit.Animator.SetTrigger(animation);
            yield return Wait.Seconds(Data.Breath);
        }
        foreach (var enemy in around)
        {
            // Checked when the enemy's turn comes, not at the start, since it may have died or
            // moved away during the delay or the earlier hits.
            if (
                !enemy.IsExist
                || Data.ExcludedUnits.Any(kind => kind.Id == enemy.Stats.Preset.Id)
                || enemy.DistanceBetweenCenters(Unit) > Data.KillAreaRadius
            )
                continue;
            var damage = ConstructDamage(Data.Damage);
            // Overwrites the configured amount: an enemy with 500 maximum health gets 1000.
            damage.Data.Damage = enemy.Health.MaxHp * 2f;
            enemy.CombatManager.TakeHit(damage);
            yield return Wait.Frame;
        }
        SkillComplete();
    }
}
