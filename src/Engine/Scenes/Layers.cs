namespace Engine.Scenes;

/// A set of layers.
public readonly record struct Layers(int Bits)
{
    public static Layers All => new(-1);
    public static Layers None => default;

    public static Layers Of(params ReadOnlySpan<string> names)
    {
        var layers = None;
        foreach (var name in names)
            layers |= Layer.Named(name);
        return layers;
    }

    public bool Contains(Layer layer) => (Bits & 1 << layer.Index) != 0;

    public static Layers operator |(Layers one, Layers other) => new(one.Bits | other.Bits);

    public static Layers operator &(Layers one, Layers other) => new(one.Bits & other.Bits);

    public static Layers operator ~(Layers layers) => new(~layers.Bits);
}
