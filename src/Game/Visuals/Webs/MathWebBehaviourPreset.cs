using Newtonsoft.Json;

namespace Korrin.Visuals;

/// A tuning that many strands share.
public sealed class MathWebBehaviourPreset : Asset, IMathWebData
{
    public MathWebData Data { get; set; } = new();

    [JsonIgnore] public EffectId? ConnectWebEffectId => Data.ConnectWebEffectId;
    [JsonIgnore] public float Thickness => Data.Thickness;
    [JsonIgnore] public Curve SpawnFadeFactor { get => Data.SpawnFadeFactor; set => Data.SpawnFadeFactor = value; }
    [JsonIgnore] public Vector2 SpawnDuration { get => Data.SpawnDuration; set => Data.SpawnDuration = value; }
    [JsonIgnore] public Vector2 SpawnDistance { get => Data.SpawnDistance; set => Data.SpawnDistance = value; }
    [JsonIgnore] public Vector2 WaveAmplitude { get => Data.WaveAmplitude; set => Data.WaveAmplitude = value; }
    [JsonIgnore] public Curve WaveVerticalAmplitudeFadeFactor { get => Data.WaveVerticalAmplitudeFadeFactor; set => Data.WaveVerticalAmplitudeFadeFactor = value; }
    [JsonIgnore] public Curve WaveHorizontalAmplitudeFadeFactor { get => Data.WaveHorizontalAmplitudeFadeFactor; set => Data.WaveHorizontalAmplitudeFadeFactor = value; }
    [JsonIgnore] public Curve WaveFrequencyFadeFactor { get => Data.WaveFrequencyFadeFactor; set => Data.WaveFrequencyFadeFactor = value; }
    [JsonIgnore] public float WaveFrequency { get => Data.WaveFrequency; set => Data.WaveFrequency = value; }
    [JsonIgnore] public float Gravity { get => Data.Gravity; set => Data.Gravity = value; }
    [JsonIgnore] public int PointsDensity { get => Data.PointsDensity; set => Data.PointsDensity = value; }
}
