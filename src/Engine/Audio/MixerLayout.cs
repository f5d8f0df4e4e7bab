namespace Engine.Audio;

/// The groups of a mixer and what its snapshots change, in decibels. The document "Mixer" is the game's.
public sealed class MixerLayout : Asset
{
    public IReadOnlyDictionary<string, MixerGroup> Groups { get; init; } = new Dictionary<string, MixerGroup>();

    /// For each snapshot how much louder or softer its groups are; a group that it does not name stays.
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, float>> Snapshots { get; init; } =
        new Dictionary<string, IReadOnlyDictionary<string, float>>();

    /// For each snapshot how much comes back from the walls, 0 to 1, of sounds that have a place in the world.
    public IReadOnlyDictionary<string, float> Echoes { get; init; } = new Dictionary<string, float>();
}
