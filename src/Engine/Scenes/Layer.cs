namespace Engine.Scenes;

/// One of 32 named layers. They decide what an object collides with and which cameras draw it. "Default" is number 0. Other names get their
/// numbers on first use, for the whole process: static fields may hold layers before an engine runs.
public readonly record struct Layer(int Index)
{
    private const int Count = 32;
    private static readonly List<string> Names = ["Default"];

    /// The layer of this name. A misspelt name makes a layer that no object is on.
    public static Layer Named(string name)
    {
        lock (Names)
        {
            var index = Names.IndexOf(name);
            if (index >= 0)
                return new(index);
            if (Names.Count == Count)
                throw new InvalidOperationException($"There are {Count} layers already; '{name}' is one too many.");
            Names.Add(name);
            return new(Names.Count - 1);
        }
    }

    public string Name
    {
        get
        {
            lock (Names)
                return Index >= 0 && Index < Names.Count ? Names[Index] : "";
        }
    }

    public static implicit operator Layers(Layer layer) => new(1 << layer.Index);

    public override string ToString() => Name;
}
