namespace Korrin.Units.CoreUnit.Combat;

/// Makes a hit more than it was.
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

/// Lets something more happen to the victim.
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

/// Hits harder by a number of the attacker's, and breaks through more.
public sealed class IncreaseDamageModificator : AbstractDamageModificator
{
    private const int Priority = 3;

    /// The name of the number.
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

/// Stuns as many times longer as a number of the attacker's says.
public sealed class StunDurationModificator : AbstractDamageModificator
{
    /// The name of the number.
    public string StatScaler { get; init; } = "";

    public override void Modify(IUnit sender, DamageObject damageObject)
    {
        var scale = sender.Stats.GetStat(StatScaler);
        damageObject.ScaleStuns(scale, scale);
    }
}
