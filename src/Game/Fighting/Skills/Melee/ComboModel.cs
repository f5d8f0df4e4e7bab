using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Skills;

/// Blows in a row. Many skills share one; whoever strikes sends copies.
public sealed class ComboModel : Asset
{
    /// Metres to the target, nearest and farthest.
    public Vector2 OptimalUsageDistance { get; init; }

    /// One animation strikes all blows.
    public bool UseSingleAnimation { get; init; }
    public AnimatorTriggerInfo SingleAnimation { get; init; } = new();
    public IReadOnlyList<DamageObject> Attacks { get; init; } = [];

    /// A unit that has one of these does not finish off whom it has killed.
    public IReadOnlyList<UnitAttribute> FinalAttackBlockerAttributes { get; init; } = [];

    [JsonIgnore]
    public float TotalDamage => Attacks.Sum(attack => attack.Data.Damage);

    /// What ends a fight: the next blow after that one which knocks down, else the last.
    public int FindFinalAttack(int after)
    {
        for (var i = after + 1; i < Attacks.Count; i++)
            if (Attacks[i].HasAttribute(DamageAttributesUtility.KnockDown))
                return i;
        return Attacks.Count - 1;
    }
}
