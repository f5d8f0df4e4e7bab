namespace Korrin.Units.CoreUnit.Combat;

/// A way to answer a hit. Capitals make no difference.
public sealed class CounterReactionType(string? value = "") : StringEntityId<CounterReactionType>(value)
{
    public override bool Equals(CounterReactionType? other) => this == other;

    public override bool Equals(object? other) => other is CounterReactionType type && this == type;

    public override int GetHashCode() => Value is { } name ? StringComparer.OrdinalIgnoreCase.GetHashCode(name) : 0;

    /// Compares two ways; one that is missing equals nothing.
    public static bool operator ==(CounterReactionType? one, CounterReactionType? other) =>
        one is not null && other is not null && string.Equals(one.Value, other.Value, StringComparison.OrdinalIgnoreCase);

    public static bool operator !=(CounterReactionType? one, CounterReactionType? other) => !(one == other);
}
