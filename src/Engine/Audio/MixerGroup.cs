namespace Engine.Audio;

/// Sounds that are turned up and down together, and with the group that this one is in.
public sealed record MixerGroup
{
    public string? In { get; init; }

    /// The volume in decibels, until code sets another.
    public float Volume { get; init; }
}
