namespace Korrin.Common.Metagame.Core;

/// A kind of unit: hero, enemy, companion.
public sealed class UnitId(string? value = "") : StringEntityId<UnitId>(value)
{
    public static explicit operator CharacterId(UnitId? id) => new((string?)id);
}
