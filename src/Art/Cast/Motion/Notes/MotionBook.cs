namespace Art.Cast;

/// Key poses and the clips made of them, as an animator writes them down. See assets/Cast/README.md.
public sealed class MotionBook : Asset
{
    /// The poses by name. All books share them. A manner's own poses replace common ones of the same name.
    public IReadOnlyDictionary<string, PoseNote> Poses { get; init; } = new Dictionary<string, PoseNote>();
    public IReadOnlyDictionary<string, ClipNote> Clips { get; init; } = new Dictionary<string, ClipNote>();

    /// The costume whose style of movement this is. Without one the book applies to all.
    public string Manner { get; init; } = "";
}
