namespace Korrin.Units.CoreUnit;

/// A property of a unit's state. Attributes with the same name are equal.
public sealed class UnitAttribute(string? name = null) : IEquatable<UnitAttribute>
{
    private static readonly Dictionary<string, int> Indexes = [];

    public string? Name => name;

    /// A number that is the same for the same name. It is the index in the arrays in which units store their attributes.
    internal int Index { get; } = IndexOf(name);

    public bool Equals(UnitAttribute? other) => other is not null && other.Index == Index;

    public override bool Equals(object? other) => Equals(other as UnitAttribute);

    public override int GetHashCode() => Index;

    public override string ToString() => name ?? "";

    /// Null is not equal to anything, not even to null.
    public static bool operator ==(UnitAttribute? one, UnitAttribute? other) => one is not null && one.Equals(other);

    public static bool operator !=(UnitAttribute? one, UnitAttribute? other) => !(one == other);

    // Finds or makes the number of a name. It locks, since documents are read on other threads too.
    private static int IndexOf(string? name)
    {
        if (name is null)
            return 0;
        lock (Indexes)
        {
            if (!Indexes.TryGetValue(name, out var index))
                Indexes.Add(name, index = Indexes.Count + 1);
            return index;
        }
    }
}
