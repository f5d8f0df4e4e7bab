namespace Art.Cast;

/// A clip in an animator's words.
public sealed record ClipNote
{
    public bool Loops { get; init; }

    /// The second at which the blow lands.
    public float Hit { get; init; }

    /// The poses: for each a time in seconds and the way of getting there, as in "0.17 snap".
    public IReadOnlyDictionary<string, PoseNote> Keys { get; init; } = new Dictionary<string, PoseNote>();

    /// Another clip that this one is made from. A clip with a manner of its own may name itself: then it is made from everybody's.
    public string Like { get; init; } = "";

    /// A pose that is worn through all of the clip: limbs as they are written here, trunk and head as much further as is written.
    public PoseNote? With { get; init; }

    /// Whether right and left change places.
    public bool Mirror { get; init; }

    /// How many times as fast it is played.
    public float Speed { get; init; } = 1;
    public bool Backwards { get; init; }
}
