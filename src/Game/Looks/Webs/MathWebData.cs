/*
 * Holds the tuning of a strand as plain values, with defaults for whatever a preset leaves out.
 */
namespace Korrin.Visuals;

public sealed record MathWebData : IMathWebData
{
    public EffectId? ConnectWebEffectId { get; init; }
    public Curve SpawnFadeFactor { get; init; } = Curve.Line(0, 1, 1, 0);
    /// <summary>
    /// Left at zero, the strand arrives in its first drawn frame.
    /// </summary>
    public Vector2 SpawnDuration { get; init; }
    public Vector2 SpawnDistance { get; init; }
    public float Thickness { get; init; } = 1;
    public float Gravity { get; init; }
    /// <summary>
    /// Left at zero, the strand is a straight line.
    /// </summary>
    public Vector2 WaveAmplitude { get; init; }
    public Curve WaveVerticalAmplitudeFadeFactor { get; init; } = Curve.Constant(1);
    public Curve WaveHorizontalAmplitudeFadeFactor { get; init; } = Curve.Constant(1);
    public Curve WaveFrequencyFadeFactor { get; init; } = Curve.Constant(1);
    public float WaveFrequency { get; init; } = 1;
    public int PointsDensity { get; init; } = 2;
}
