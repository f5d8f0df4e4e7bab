namespace Korrin.World;

/// How things of one kind light up when the hero senses them.
public sealed record HeroSenseObjectConfig
{
    public Color HighlightColor { get; init; } = Color.White;

    /// Metres.
    public float OutlineWidth { get; init; } = 0.05f;
    public Color SeeThroughColor { get; init; } = Color.White;

    /// From 0 to 1.
    public float SeeThroughIntensity { get; init; }

    /// Seconds that the highlight lasts.
    public float LocationTime { get; init; } = 5;
}

public sealed class HeroSenseObjectsSetConfig : Asset
{
    public required IReadOnlyDictionary<HeroSenseObjectType, HeroSenseObjectConfig> Items { get; init; }

    public HeroSenseObjectConfig GetHighlightConfig(HeroSenseObjectType type) =>
        Items.TryGetValue(type, out var config)
            ? config
            : throw new KeyNotFoundException($"There is no highlight for objects of type {type}.");
}
