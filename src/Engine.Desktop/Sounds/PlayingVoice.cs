namespace Engine.Desktop.Sounds;

/// One sound on its way through the loudspeakers.
internal sealed class PlayingVoice(int id, Sound sound)
{
    public readonly int Id = id;
    public readonly Sound Sound = sound;
    /// In samples.
    public double Place;
    public float Left, Right, Pitch, LeftNow, RightNow;
    public bool Loops, IsWanted, HasEnded;

    public float Seconds
    {
        get => (float)(Place / Sound.SamplesPerSecond);
        set => Place = Math.Clamp(value * Sound.SamplesPerSecond, 0, Sound.Samples.Length / Sound.Channels);
    }
}
