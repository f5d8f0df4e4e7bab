namespace Korrin.Visuals;

public sealed record MathWebData : IMathWebData
{
    public EffectId? ConnectWebEffectId { get; set; }
    public Curve SpawnFadeFactor { get; set; } = Curve.Line(0, 1, 1, 0);
    public Vector2 SpawnDuration { get; set; }
    public Vector2 SpawnDistance { get; set; }
    public float Thickness { get; set; } = 1;
    public float Gravity { get; set; }
    public Vector2 WaveAmplitude { get; set; }
    public Curve WaveVerticalAmplitudeFadeFactor { get; set; } = Curve.Constant(1);
    public Curve WaveHorizontalAmplitudeFadeFactor { get; set; } = Curve.Constant(1);
    public Curve WaveFrequencyFadeFactor { get; set; } = Curve.Constant(1);
    public float WaveFrequency { get; set; } = 1;
    public int PointsDensity { get; set; } = 2;
}
