namespace Korrin.Common.Metagame.Core;

/// Names a thing by one value, in a type of its own, so that an outfit's key can't be passed as a hero's. An id may be null, or have no
/// value; neither equals the empty text.
public abstract class EntityId<T>(T value)
{
    protected T Value { get; } = value;

    public override int GetHashCode() => Value?.GetHashCode() ?? 0;

    public override string? ToString() => Value?.ToString();
}
