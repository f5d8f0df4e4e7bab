namespace Engine.Physics;

/// The layers and tags of the game, and which layers meet. Each pair is named once, on either side; the rest pass through each other.
public sealed class LayerTable
{
    public required IReadOnlyList<string> Layers { get; init; }
    public IReadOnlyList<string> Tags { get; init; } = [];
    public required IReadOnlyDictionary<string, IReadOnlyList<string>> Meets { get; init; }

    internal void ApplyTo(PhysicsWorld world)
    {
        foreach (var name in Layers)
            Layer.Named(name);
        Array.Clear(world.Layers);
        foreach (var (name, others) in Meets)
        foreach (var other in others)
            world.LetMeet(Known(name), Known(other), true);
    }

    private Layer Known(string name) =>
        Layers.Contains(name)
            ? Layer.Named(name)
            : throw new AssetException("Layers", $"meets.{name}", $"'{name}' is not among the layers.");
}
