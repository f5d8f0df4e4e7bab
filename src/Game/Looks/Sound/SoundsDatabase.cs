namespace Korrin.World;

/// Effects that are played differently from most, or under another name. Effects that are not listed play as their recipe says.
public sealed class SoundsDatabase : Asset
{
    public IReadOnlyList<SoundSettings> Sounds { get; init; } = [];
}

public sealed record SoundSettings
{
    public string Key { get; init; } = "";

    /// Recipes below Sounds/Effects, one of which is drawn each time; empty: the recipe with the sound's own name.
    public IReadOnlyList<string> Clips { get; init; } = [];

    /// While the sound plays no other copy of it begins.
    public bool BlockDuplicates { get; init; }

    /// Seconds between two copies. Further ones wait, so that they can be counted by ear.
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
