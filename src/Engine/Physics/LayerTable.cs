namespace Engine.Physics;

/// The game's layers and tags, and which layers collide. Each pair is named once, on either side. All other pairs pass through each other.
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
