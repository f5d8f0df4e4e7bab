/*
 * Carries the attributes of a hit in a list that starts empty, not null.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class DamageData
{
    public List<DamageAttribute> Attributes { get; init; } = [];
}
