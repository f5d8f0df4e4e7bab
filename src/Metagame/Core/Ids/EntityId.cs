namespace Korrin.Common.Metagame.Core;

/// Names a thing by one value, in a type of its own: so an outfit's key never passes for a hero's.
/// An id may be missing, or be there without a value; neither equals the empty text.
public abstract class EntityId<T>(T value)
{
    protected T Value { get; } = value;

    public override int GetHashCode() => Value?.GetHashCode() ?? 0;

    public override string? ToString() => Value?.ToString();
}
