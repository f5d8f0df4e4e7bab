namespace Engine.Animation;

/// A name as a number, which is the same in every run. Any text can be converted; keep it in a static field where it is used every frame.
public readonly struct NameId(int value) : IEquatable<NameId>
{
    private readonly string? _name;

    private NameId(int value, string name)
        : this(value) => _name = name;

    public int Value { get; } = value;

    public static implicit operator NameId(string name) => new(Continue(2166136261u, name), name);

    /// The same name with a suffix.
    public NameId With(string suffix) => new(Continue((uint)Value, suffix));

    public bool Equals(NameId other) => other.Value == Value;

    public override bool Equals(object? other) => other is NameId name && Equals(name);

    public override int GetHashCode() => Value;

    public static bool operator ==(NameId one, NameId other) => one.Value == other.Value;

    public static bool operator !=(NameId one, NameId other) => one.Value != other.Value;

    /// The text, if the number was made from one.
    public override string ToString() => _name ?? $"#{Value}";

    private static int Continue(uint hash, string text)
    {
        foreach (var letter in text)
            hash = (hash ^ letter) * 16777619u;
        return (int)hash;
    }
}
