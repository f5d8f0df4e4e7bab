namespace Engine.Audio;

/// Sounds whose volume changes together. The volume of the group's parent applies, too.
public sealed record MixerGroup
{
    public string? In { get; init; }

    /// The volume in decibels, until code changes it.
    public float Volume { get; init; }
}
