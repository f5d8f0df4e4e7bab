namespace Korrin.Units.CoreUnit;

/// A sound that fades in and out. Times in seconds.
public sealed record SoundConfiguration
{
    public required SoundSource AudioSource { get; init; }

    /// Sounds, of which one is chosen at random each time.
    public IReadOnlyList<SoundKey> Clips { get; init; } = [];
    public float Volume { get; init; } = 1;

    /// Seconds before the sound fades in, and also before it fades out.
    public float FadeInDelay { get; init; }
    public Ease FadeInEase { get; init; }
    public float FadeInDuration { get; init; } = 0.5f;
    public Ease FadeOutEase { get; init; }
    public float FadeOutDuration { get; init; } = 0.3f;
}
