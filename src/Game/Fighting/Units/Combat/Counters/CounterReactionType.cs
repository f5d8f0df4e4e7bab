namespace Korrin.Units.CoreUnit.Combat;

/// The kind of a counter reaction. Case-insensitive.
public sealed class CounterReactionType(string? value = "") : StringEntityId<CounterReactionType>(value)
{
    public override bool Equals(CounterReactionType? other) => this == other;

    public override bool Equals(object? other) => other is CounterReactionType type && this == type;

    public override int GetHashCode() => Value is { } name ? StringComparer.OrdinalIgnoreCase.GetHashCode(name) : 0;

    /// Null is not equal to anything, not even to null.
    public static bool operator ==(CounterReactionType? one, CounterReactionType? other) =>
        one is not null && other is not null && string.Equals(one.Value, other.Value, StringComparison.OrdinalIgnoreCase);

    public static bool operator !=(CounterReactionType? one, CounterReactionType? other) => !(one == other);
}
