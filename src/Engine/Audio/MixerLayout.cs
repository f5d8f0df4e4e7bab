namespace Engine.Audio;

/// The groups of a mixer and how its snapshots change them, in decibels. The game's is the document "Mixer".
public sealed class MixerLayout : Asset
{
    public IReadOnlyDictionary<string, MixerGroup> Groups { get; init; } = new Dictionary<string, MixerGroup>();

    /// For each snapshot the change of its groups' volumes. Groups that it does not name are unchanged.
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, float>> Snapshots { get; init; } =
        new Dictionary<string, IReadOnlyDictionary<string, float>>();

    /// For each snapshot the strength of the echo, 0 to 1, for sounds that have a place in the world.
    public IReadOnlyDictionary<string, float> Echoes { get; init; } = new Dictionary<string, float>();
}
