/*
 * Lets a stored asset serve as `IMathWebData` by passing each property on to the nested `Data`.
 * The passing properties are kept out of the JSON, so the values are stored once, under `Data`. A
 * new member of the interface needs such a property here too.
 */
using Newtonsoft.Json;

namespace Korrin.Visuals;

/// A tuning that many strands share.
public sealed class MathWebBehaviourPreset : Asset, IMathWebData
{
    /// <summary>
    /// Read anew on each access, so nothing is cached. An asset that leaves it out gets the
    /// defaults of `MathWebData`.
    /// </summary>
    public MathWebData Data { get; init; } = new();

    [JsonIgnore]
    public EffectId? ConnectWebEffectId => Data.ConnectWebEffectId;

    [JsonIgnore]
    public float Thickness => Data.Thickness;

    [JsonIgnore]
    public Curve SpawnFadeFactor => Data.SpawnFadeFactor;

    [JsonIgnore]
    public Vector2 SpawnDuration => Data.SpawnDuration;

    [JsonIgnore]
    public Vector2 SpawnDistance => Data.SpawnDistance;

    [JsonIgnore]
    public Vector2 WaveAmplitude => Data.WaveAmplitude;

    [JsonIgnore]
    public Curve WaveVerticalAmplitudeFadeFactor => Data.WaveVerticalAmplitudeFadeFactor;

    [JsonIgnore]
    public Curve WaveHorizontalAmplitudeFadeFactor => Data.WaveHorizontalAmplitudeFadeFactor;

    [JsonIgnore]
    public Curve WaveFrequencyFadeFactor => Data.WaveFrequencyFadeFactor;

    [JsonIgnore]
    public float WaveFrequency => Data.WaveFrequency;

    [JsonIgnore]
    public float Gravity => Data.Gravity;

    [JsonIgnore]
    public int PointsDensity => Data.PointsDensity;
}
