namespace Art.Cast;

/// Key poses and the clips made of them, as an animator writes them down. See assets/Cast/README.md.
public sealed class MotionBook : Asset
{
    /// By name. All books share them.
    public IReadOnlyDictionary<string, PoseNote> Poses { get; init; } = new Dictionary<string, PoseNote>();
    public IReadOnlyDictionary<string, ClipNote> Clips { get; init; } = new Dictionary<string, ClipNote>();

    /// Whose manner these clips are: a costume's name. They are everybody's when left out.
    public string Manner { get; init; } = "";
}
