namespace Engine.Desktop.Sounds;

internal sealed class PlayingVoice(int id, Sound sound)
{
    public readonly int Id = id;
    public readonly Sound Sound = sound;

    /// The number of samples in each channel.
    public readonly int Length = sound.Samples.Length / sound.Channels;
    public float Left;
    public float Right;
    public float Pitch;
    public float LeftNow;
    public float RightNow;

    /// The present volume of each pair of channels.
    public readonly float[] LayersNow = new float[Math.Max(sound.Channels / 2, 1)];
    public float[]? Layers;
    public float Echo;
    public bool Loops;
    public bool IsWanted;
    public bool HasEnded;

    /// The wanted volume of a pair of channels. Without layers only the first pair is played.
    public float LayerAt(int index)
    {
        if (Layers is null)
            return index == 0 ? 1 : 0;
        return index < Layers.Length ? Layers[index] : 0;
    }

    /// Whether the sound can be removed: the game no longer plays it, and it is silent.
    public bool IsOver => !IsWanted && (HasEnded || (LeftNow == 0 && RightNow == 0));

    /// The place in the sound, in samples.
    public double Place { get; private set; }

    public float Seconds => (float)(Place / Sound.SamplesPerSecond);

    /// Goes to a place in the sound. At its end a loop begins again, and any other sound is over.
    public void GoTo(double place)
    {
        Place = place;
        if (place >= 0 && place < Length)
            return;
        if (Loops && Length > 0)
            Place -= Length * Math.Floor(place / Length);
        else
            HasEnded = true;
    }
}
