namespace Korrin.Units.CoreUnit;

/// A property of a hit. Attributes with the same name are equal.
public sealed class DamageAttribute(string? name = null) : IEquatable<DamageAttribute>
{
    public string? Name => name;

    public bool Equals(DamageAttribute? other) => other is not null && string.Equals(name, other.Name);

    public override bool Equals(object? other) => Equals(other as DamageAttribute);

    public override int GetHashCode() => name?.GetHashCode() ?? 0;

    public override string ToString() => name ?? "";

    /// Null is not equal to anything, not even to null.
    public static bool operator ==(DamageAttribute? one, DamageAttribute? other) => one is not null && one.Equals(other);

    public static bool operator !=(DamageAttribute? one, DamageAttribute? other) => !(one == other);
}
