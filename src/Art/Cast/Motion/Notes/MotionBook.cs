namespace Art.Cast;

/// Key poses and the clips made of them, as an animator writes them down. See assets/Cast/README.md.
public sealed class MotionBook : Asset
{
    /// The poses by name. All books share them; a manner's own stand in the place of everybody's.
    public IReadOnlyDictionary<string, PoseNote> Poses { get; init; } = new Dictionary<string, PoseNote>();
    public IReadOnlyDictionary<string, ClipNote> Clips { get; init; } = new Dictionary<string, ClipNote>();

    /// The costume whose manner this is. It is everybody's when left out.
    public string Manner { get; init; } = "";
}
