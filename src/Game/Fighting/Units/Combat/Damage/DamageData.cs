/*
 * Holds the health loss and the attributes of a hit; a copy gets its own list, so changing one
 * leaves the other intact.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class DamageData
{
    public DamageData() { }

    public DamageData(DamageData source)
    {
        Damage = source.Damage;
        Attributes = [.. source.Attributes];
    }

    /// The lost health.
    public float Damage { get; set; }
    public List<DamageAttribute> Attributes { get; init; } = [];

    public override string ToString() => string.Concat(Attributes.Select(attribute => $"{attribute} "));
}
