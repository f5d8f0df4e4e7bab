namespace Korrin.Units.CoreUnit.Combat;

/// Strengthens a hit.
public abstract class AbstractDamageModificator
{
    public abstract void Modify(IUnit sender, DamageObject damageObject);

    protected static void Mark(DamageObject damage, IReadOnlyList<DamageAttribute> attributes, EffectId? effect)
    {
        damage.Attributes().AddRange(attributes);
        if (effect is not null)
            damage.Effects.EffectId = effect;
    }
}

/// Adds reactions to the hit.
public sealed class BannedTechniqueModificator : AbstractDamageModificator
{
    public ReactionsDataPack Reactions { get; init; } = new();
    public IReadOnlyList<DamageAttribute> DamageAttributes { get; init; } = [];
    public EffectId? EffectId { get; init; }

    public override void Modify(IUnit sender, DamageObject damageObject)
    {
        damageObject.Reactions.Reactions.AddRange(new ReactionsDataPack(Reactions).Reactions);
        Mark(damageObject, DamageAttributes, EffectId);
    }
}

/// Adds one of the attacker's stats to the damage, and raises the priority of the hit.
public sealed class IncreaseDamageModificator : AbstractDamageModificator
{
    private const int Priority = 3;

    /// The name of the stat.
    public string IncreaseState { get; init; } = "";
    public IReadOnlyList<DamageAttribute> DamageAttributes { get; init; } = [];
    public EffectId? EffectId { get; init; }

    public override void Modify(IUnit sender, DamageObject damageObject)
    {
        damageObject.Data.Damage += sender.Stats.GetStat(IncreaseState);
        damageObject.TemporaryData.Priority = Priority;
        Mark(damageObject, DamageAttributes, EffectId);
    }
}

/// Multiplies the duration of stuns by one of the attacker's stats.
public sealed class StunDurationModificator : AbstractDamageModificator
{
    /// The name of the stat.
    public string StatScaler { get; init; } = "";

    public override void Modify(IUnit sender, DamageObject damageObject)
    {
        var scale = sender.Stats.GetStat(StatScaler);
        damageObject.ScaleStuns(scale, scale);
    }
}
