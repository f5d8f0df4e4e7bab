namespace Korrin.World;

/// Effects that are played differently from most, or under another name. What is not listed plays as its recipe says.
public sealed class SoundsDatabase : Asset
{
    public IReadOnlyList<SoundSettings> Sounds { get; init; } = [];
}

public sealed record SoundSettings
{
    public string Key { get; init; } = "";

    /// A recipe below Sounds/Effects; none: the one of that name. Several: any of them.
    public IReadOnlyList<string> Clips { get; init; } = [];

    /// While the sound plays no other copy of it begins.
    public bool BlockDuplicates { get; init; }

    /// Seconds between two of them. More wait their turn, so that they can be counted.
    public float Gap { get; init; }
    public float Volume { get; init; } = 1;
    public Interval PitchRange { get; init; } = new(1, 1);
    public string AudioMixerGroup { get; init; } = "Effects";
    public bool Is3D { get; init; } = true;
    public float DopplerLevel { get; init; }

    /// Degrees.
    public float Spread { get; init; } = 40;
    public float MinDistance { get; init; } = 7;
    public float MaxDistance { get; init; } = 80;
}
