namespace Korrin.Visuals;

/// How a strand swings and grows while it comes, or while it goes.
public interface IMathWebData
{
    /// How much the strand still swings, over the share of its way.
    Curve SpawnFadeFactor { get; }

    /// Seconds for the near and the far end of the distances.
    Vector2 SpawnDuration { get; }
    Vector2 SpawnDistance { get; }

    /// Metres, from and to.
    Vector2 WaveAmplitude { get; }

    /// Over the strand, from its start at 0 to its end at 1; the next two work likewise.
    Curve WaveVerticalAmplitudeFadeFactor { get; }
    Curve WaveHorizontalAmplitudeFadeFactor { get; }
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
