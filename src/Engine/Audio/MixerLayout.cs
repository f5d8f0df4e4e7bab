namespace Engine.Audio;

/// The groups of a mixer and what its snapshots change, in decibels. The document "Mixer" is the game's.
public sealed class MixerLayout : Asset
{
    public IReadOnlyDictionary<string, MixerGroup> Groups { get; init; } = new Dictionary<string, MixerGroup>();
    /// For each snapshot how much louder or softer its groups are; what it does not name stays.
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, float>> Snapshots { get; init; } = new Dictionary<string, IReadOnlyDictionary<string, float>>();
}
