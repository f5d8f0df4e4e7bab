namespace Korrin.World;

/// Settings of the hero sense.
public sealed class HeroSenseDetectorConfig : Asset
{
    /// Metres around the hero.
    public float Radius { get; init; } = 45;

    /// Seconds until the objects found light up.
    public float Duration { get; init; } = 0.5f;

    /// Metres.
    public float WaveWidth { get; init; } = 1.6f;

    /// Metres a second.
    public float WaveSpeed { get; init; } = 55;

    /// Metres from the hero at which a wave ends.
    public float WaveRange { get; init; } = 60;
    public Color WaveColor { get; init; } = Color.White;
    public float OverlayEmission { get; init; } = 1;

    /// Metres before its end over which the wave fades.
    public float EmissionRange { get; init; } = 25;
    public int WaveNumber { get; init; } = 1;

    /// Seconds that something has to be near the hero before the button pulses.
    public float LocatorDelay { get; init; } = 4;
}
