/*
 * Defines the changes that AttackModificationHandler can make to a hit. Each kind is a pair: a
 * data class with the settings, and the modificator that it creates. Modify edits the given
 * DamageObject in place and returns nothing, so the changes add up from one modificator to the
 * next.
 */
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

public interface IAttackModificator
{
    void Modify(DamageObject damageObject);
}

/// The settings of a change to a hit.
public abstract class AbstractAttackModificatorData
{
    /// <summary>
    /// Derived from the type, so it stays out of the JSON: DoNotPlayEffectsModificatorData gives
    /// "DoNotPlayEffectsModificator".
    /// </summary>
    [JsonIgnore]
    public string Name => GetType().Name.Replace("Data", "");

    public abstract IAttackModificator CreateModificator();
}

public sealed class ClearReactionAttacksModificatorData : AbstractAttackModificatorData
{
    public override IAttackModificator CreateModificator() => new ClearReactionAttacksModificator();
}

/// Removes all reactions, so that the hit only does damage.
public sealed class ClearReactionAttacksModificator : IAttackModificator
{
    /// <summary>
    /// Attributes stay on the hit, so one with KnockDown can still start a knockdown through its
    /// own handler.
    /// </summary>
    public void Modify(DamageObject damageObject) => damageObject.Reactions.Reactions.Clear();
}

public sealed class DamageAttributeAttacksModificatorData : AbstractAttackModificatorData
{
    public IReadOnlyList<DamageAttribute> AddAttributes { get; init; } = [];
    public IReadOnlyList<DamageAttribute> RemoveAttributes { get; init; } = [];

    public override IAttackModificator CreateModificator() => new DamageAttributeAttacksModificator(this);
}

public sealed class DamageAttributeAttacksModificator(DamageAttributeAttacksModificatorData data) : IAttackModificator
{
    /// <summary>
    /// Removal comes first, so an attribute in both lists is present afterwards. Handlers further
    /// on check these attributes, so this can switch them on or off.
    /// </summary>
    public void Modify(DamageObject damageObject)
    {
        foreach (var attribute in data.RemoveAttributes)
            damageObject.Attributes().Remove(attribute);
        damageObject.Attributes().AddRange(data.AddAttributes);
    }
}

public sealed class DamageValueAttackModificatorData : AbstractAttackModificatorData
{
    /// <summary>
    /// It is 0 if the settings leave it out, and the hit then does no damage.
    /// </summary>
    public float ExpressionMultiplication { get; init; }

    public override IAttackModificator CreateModificator() => new DamageValueAttackModificator(this);
}

/// Changes the damage and rounds it down to whole points.
public sealed class DamageValueAttackModificator(DamageValueAttackModificatorData data) : IAttackModificator
{
    /// <summary>
    /// 7 damage times 0.5 is 3.5 and becomes 3; 1 damage times 0.5 becomes 0.
    /// </summary>
    public void Modify(DamageObject damageObject) =>
        damageObject.Data.Damage = MathF.Floor(damageObject.Data.Damage * data.ExpressionMultiplication);
}

public sealed class DoNotPlayEffectsModificatorData : AbstractAttackModificatorData
{
    public override IAttackModificator CreateModificator() => new DoNotPlayEffectsModificator();
}

public sealed class DoNotPlayEffectsModificator : IAttackModificator
{
    /// <summary>
    /// HitEffectHandler and HitFlashHandler check this flag and skip the hit; damage and vibration
    /// don't depend on it.
    /// </summary>
    public void Modify(DamageObject damageObject) => damageObject.Effects.ShowFX = false;
}

public sealed class StunDurationAttackModificatorData : AbstractAttackModificatorData
{
    /// <summary>
    /// Both factors are 0 unless set, so settings that name only one still pass 0 for the other.
    /// </summary>
    public float StunExpressionMultiplication { get; init; }
    public float WebDisableExpressionMultiplication { get; init; }

    public override IAttackModificator CreateModificator() => new StunDurationAttackModificator(this);
}

public sealed class StunDurationAttackModificator(StunDurationAttackModificatorData data) : IAttackModificator
{
    public void Modify(DamageObject damageObject)
    {
        damageObject.ScaleStuns(data.StunExpressionMultiplication, data.WebDisableExpressionMultiplication);
        DevLogs.Log("Cut stun duration");
    }
}
