namespace Korrin.Visuals;

/// How a strand swings and grows while it comes, or while it goes.
public interface IMathWebData
{
    /// How much it still swings, over the share of its way.
    Curve SpawnFadeFactor { get; }

    /// Seconds for the near and the far end of the distances.
    Vector2 SpawnDuration { get; }
    Vector2 SpawnDistance { get; }

    /// Metres, from and to.
    Vector2 WaveAmplitude { get; }

    /// Over the strand, from its start at 0 to its goal at 1; so are the next two.
    Curve WaveVerticalAmplitudeFadeFactor { get; }
    Curve WaveHorizontalAmplitudeFadeFactor { get; }
    Curve WaveFrequencyFadeFactor { get; }

    /// Metres of half a wave.
    float WaveFrequency { get; }

    /// A strand that is let go moves up by so many metres a second, or down.
    float Gravity { get; }

    /// Points for every two metres.
    int PointsDensity { get; }

    /// The effect that is shown where the strand sticks.
    EffectId? ConnectWebEffectId { get; }

    /// Metres.
    float Thickness { get; }
}
