namespace Korrin.Units.CoreUnit.Combat;

/// The attacker and the skill of a hit.
public sealed record DamageTemporaryData
{
    /// The attacker; null in documents. Skills set it with `ConstructDamage`, and `TrySendDamage` sets it, but `SendDamage` does not.
    public IUnit? Inflictor { get; set; }

    /// The skill that the hit belongs to; null for other hits.
    public IActiveSkill? Skill { get; set; }

    /// The priority that the victim's skills need to go on.
    public int Priority { get; set; }
}
