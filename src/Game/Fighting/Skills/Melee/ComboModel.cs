using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Skills;

/// A series of blows. Many skills share one combo, so send copies of its attacks.
public sealed class ComboModel : Asset
{
    /// Metres to the target, nearest and farthest.
    public Vector2 OptimalUsageDistance { get; init; }

    /// Whether one animation contains all blows.
    public bool UseSingleAnimation { get; init; }
    public AnimatorTriggerInfo SingleAnimation { get; init; } = new();
    public IReadOnlyList<DamageObject> Attacks { get; init; } = [];

    /// A unit with one of these attributes does not strike a finishing blow after a kill.
    public IReadOnlyList<UnitAttribute> FinalAttackBlockerAttributes { get; init; } = [];

    [JsonIgnore]
    public float TotalDamage => Attacks.Sum(attack => attack.Data.Damage);

    /// The index of the finishing blow: the next one after `after` that knocks down, otherwise the last one.
    public int FindFinalAttack(int after)
    {
        for (var i = after + 1; i < Attacks.Count; i++)
            if (Attacks[i].HasAttribute(DamageAttributesUtility.KnockDown))
                return i;
        return Attacks.Count - 1;
    }
}
