namespace Engine.Animation;

/// A name as a number, always the same. Any text is one; keep it in a static field where it is used every frame.
public readonly record struct NameId(int Value)
{
    public static implicit operator NameId(string name)
    {
        var hash = 2166136261u;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619u;
        return new((int)hash);
    }
}
