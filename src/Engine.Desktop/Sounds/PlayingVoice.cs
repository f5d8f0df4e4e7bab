namespace Engine.Desktop.Sounds;

/// One sound on its way through the loudspeakers.
internal sealed class PlayingVoice(int id, Sound sound)
{
    public readonly int Id = id;
    public readonly Sound Sound = sound;

    /// In samples.
    public double Place;
    public float Left;
    public float Right;
    public float Pitch;
    public float LeftNow;
    public float RightNow;

    /// Of each pair of channels.
    public readonly float[] LayersNow = new float[Math.Max(sound.Channels / 2, 1)];
    public float[]? Layers;
    public float Echo;
    public bool Loops;
    public bool IsWanted;
    public bool HasEnded;

    /// Without any the first pair is all there is.
    public float LayerAt(int index) =>
        Layers is null
            ? index == 0
                ? 1
                : 0
            : index < Layers.Length
                ? Layers[index]
                : 0;

    public float Seconds
    {
        get => (float)(Place / Sound.SamplesPerSecond);
        set => Place = Math.Clamp(value * Sound.SamplesPerSecond, 0, Sound.Samples.Length / Sound.Channels);
    }
}
