namespace Korrin.Units.CoreUnit;

/// Something that holds for a hit or not. Two of one name are the same.
public sealed class DamageAttribute(string? name = null) : IEquatable<DamageAttribute>
{
    public string? Name => name;

    public bool Equals(DamageAttribute? other) => other is not null && string.Equals(name, other.Name);

    public override bool Equals(object? other) => Equals(other as DamageAttribute);

    public override int GetHashCode() => name?.GetHashCode() ?? 0;

    public override string ToString() => name ?? "";

    /// Compares two attributes; one that is missing equals nothing, not even nothing.
    public static bool operator ==(DamageAttribute? one, DamageAttribute? other) => one is not null && one.Equals(other);

    public static bool operator !=(DamageAttribute? one, DamageAttribute? other) => !(one == other);
}
