namespace Korrin.Units.CoreUnit;

/// The attributes of hits that code uses.
public static class DamageAttributesUtility
{
    public static readonly DamageAttribute DontTriggerHitReaction = new("DontTriggerHitReaction");

    /// Does not turn the victim to the attacker.
    public static readonly DamageAttribute DisableFacing = new("IgnoreAutoFacing");
    public static readonly DamageAttribute PullToSource = new("PullToSource");

    /// The last blow of a combo.
    public static readonly DamageAttribute ComboFinished = new("ComboFinished");
    public static readonly DamageAttribute KnockDown = new("KnockDown");
    public static readonly DamageAttribute KnockBack = new("KnockBack");

    /// The other reactions to the hit also start after it has knocked the victim down or back.
    public static readonly DamageAttribute ApplyKnockDownDamage = new("ApplyKnockDownDamage");
    public static readonly DamageAttribute IgnoreTeam = new("IgnoreTeam");

    /// Gives the attacker no skill energy.
    public static readonly DamageAttribute NoFocus = new("NoFocus");
    public static readonly DamageAttribute CanAttackLayingTargets = new("CanAttackLayingTargets");

    /// Kills at once, even if a reaction of the hit would kill the victim at a later moment.
    public static readonly DamageAttribute IgnoreDeathValidationReactions = new("IgnoreDeathValidationReactions");
    public static readonly DamageAttribute Ranged = new("Ranged");
    public static readonly DamageAttribute DontTriggerHitReactionOnSpecificUnit = new("DontTriggerHitReactionOnSpecificUnit");
    public static readonly DamageAttribute ForceTriggerHitReaction = new("ForceTriggerHitReaction");
    public static readonly DamageAttribute DisableMissMessage = new("DisableMissMessage");
    public static readonly DamageAttribute IgnoreStunnedReaction = new("IgnoreStunnedReaction");
    public static readonly DamageAttribute IgnoreKillEnemyMetric = new("IgnoreKillEnemyMetric");

    /// Plays no vibration.
    public static readonly DamageAttribute IgnoreImpactEffect = new("IgnoreImpactEffect");

    /// Cannot be evaded or blocked. A shot with this attribute flies on after each hit.
    public static readonly DamageAttribute Piercing = new("Piercing");

    /// Shields that take whole hits do not take this one.
    public static readonly DamageAttribute IgnoreAbsorbHits = new("IgnoreAbsorbHits");

    /// Does not damage units on another floor.
    public static readonly DamageAttribute OneFloor = new("OneFloor");

    public static bool PassedCondition(
        IReadOnlyList<DamageAttribute> attributes,
        DamageAttribute attribute,
        AttributeConditionOperator conditionOperator
    ) => Contains(attributes, attribute) == (conditionOperator == AttributeConditionOperator.Included);

    public static bool HasAttribute(this DamageObject damage, DamageAttribute attribute) => Contains(damage.Attributes(), attribute);

    /// Whether the hit has all of them.
    public static bool HasAttributes(this DamageObject damage, DamageAttribute[] attributes) =>
        Array.TrueForAll(attributes, damage.HasAttribute);

    public static void AddAttribute(this DamageObject damage, DamageAttribute attribute)
    {
        if (!damage.HasAttribute(attribute))
            damage.Attributes().Add(attribute);
    }

    /// The hit's own list, not a copy.
    public static List<DamageAttribute> Attributes(this DamageObject damage) => damage.Data.Attributes;

    public static DamageAttribute Copy(this DamageAttribute attribute) => new(attribute.Name);

    public static List<DamageAttribute> Copy(this List<DamageAttribute>? list) => list?.ConvertAll(Copy) ?? [];

    private static bool Contains(IReadOnlyList<DamageAttribute> attributes, DamageAttribute attribute)
    {
        for (var i = 0; i < attributes.Count; i++)
            if (attributes[i].Equals(attribute))
                return true;
        return false;
    }
}
