namespace Engine.Desktop.Sounds;

/// One sound on its way through the loudspeakers.
internal sealed class PlayingVoice(int id, Sound sound)
{
    public readonly int Id = id;
    public readonly Sound Sound = sound;

    /// The place in the sound, in samples.
    public double Place;
    public float Left;
    public float Right;
    public float Pitch;
    public float LeftNow;
    public float RightNow;

    /// How loud each pair of channels is now.
    public readonly float[] LayersNow = new float[Math.Max(sound.Channels / 2, 1)];
    public float[]? Layers;
    public float Echo;
    public bool Loops;
    public bool IsWanted;
    public bool HasEnded;

    /// How loud a pair of channels shall be. Without any layers the first pair is all there is.
    public float LayerAt(int index)
    {
        if (Layers is null)
            return index == 0 ? 1 : 0;
        return index < Layers.Length ? Layers[index] : 0;
    }

    /// Whether the game wants it no more and nothing of it is heard, so that it can be forgotten.
    public bool IsOver => !IsWanted && (HasEnded || (LeftNow == 0 && RightNow == 0));

    public float Seconds
    {
        get => (float)(Place / Sound.SamplesPerSecond);
        set => Place = Math.Clamp(value * Sound.SamplesPerSecond, 0, Sound.Samples.Length / Sound.Channels);
    }
}
