namespace Korrin.Visuals;

/// How a strand swings and grows while it comes, or while it goes.
public interface IMathWebData
{
    /// How much the strand still swings, over the share of its way.
    Curve SpawnFadeFactor { get; }

    /// Seconds in which a strand comes: over the shortest and over the longest `SpawnDistance`. A strand goes in a random time between the
    /// two.
    Vector2 SpawnDuration { get; }

    /// Metres: the shortest and the longest distance for `SpawnDuration`.
    Vector2 SpawnDistance { get; }

    /// The least and the greatest height of the waves in metres.
    Vector2 WaveAmplitude { get; }

    /// How far the strand swings up and down, as a share of `WaveAmplitude`, from its start at 0 to its end at 1.
    Curve WaveVerticalAmplitudeFadeFactor { get; }

    /// How far the strand swings to the sides, as a share of `WaveAmplitude`, from its start at 0 to its end at 1.
    Curve WaveHorizontalAmplitudeFadeFactor { get; }

    /// How long the waves are, as a share of `WaveFrequency`, from the strand's start at 0 to its end at 1.
    Curve WaveFrequencyFadeFactor { get; }

    /// Metres of half a wave.
    float WaveFrequency { get; }

    /// Metres by which the detached ends of a released strand are shifted up, for each second in which it fades; below 0 they are shifted
    /// down. They keep that place until it is gone.
    float Gravity { get; }

    /// Points for every two metres.
    int PointsDensity { get; }

    /// The effect that is shown where the strand sticks.
    EffectId? ConnectWebEffectId { get; }

    /// Metres.
    float Thickness { get; }
}
