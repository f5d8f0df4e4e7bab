namespace Art.Cast;

/// A clip in an animator's words.
public sealed record ClipNote
{
    public bool Loops { get; init; }

    /// When the blow lands, in seconds.
    public float Hit { get; init; }

    /// A time in seconds and the way of getting there, each with a pose: "0.17 snap".
    public IReadOnlyDictionary<string, PoseNote> Keys { get; init; } = new Dictionary<string, PoseNote>();

    /// Another clip that this one is made from. One with a manner of its own may name itself: it is made from everybody's.
    public string Like { get; init; } = "";

    /// Worn through all of it: limbs as they are written here, trunk and head as much further as is written.
    public PoseNote? With { get; init; }

    /// Right and left change places.
    public bool Mirror { get; init; }

    /// Times as fast.
    public float Speed { get; init; } = 1;
    public bool Backwards { get; init; }
}
