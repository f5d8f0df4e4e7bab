namespace Art.Cast;

/// A clip as an animator writes it.
public sealed record ClipNote
{
    public bool Loops { get; init; }

    /// The second at which the attack hits.
    public float Hit { get; init; }

    /// The poses, each with its time in seconds and its pace, as in "0.17 snap".
    public IReadOnlyDictionary<string, PoseNote> Keys { get; init; } = new Dictionary<string, PoseNote>();

    /// Another clip that this one is based on. In the book of a manner, a clip may name itself: it is then based on the common clip of that
    /// name.
    public string Like { get; init; } = "";

    /// A pose that applies during the whole clip: limbs are set as written here, trunk and head are changed by the written amount.
    public PoseNote? With { get; init; }

    /// Whether right and left are exchanged.
    public bool Mirror { get; init; }

    /// The factor for the speed.
    public float Speed { get; init; } = 1;
    public bool Backwards { get; init; }
}
