namespace Engine.Audio;

/// A sound that is being played.
internal struct Playing(int id, Sound sound, float volume, float wait = 0)
{
    public int Id => id;
    public Sound Sound => sound;
    public float Volume => volume;

    /// Seconds since the sound's start.
    public float Time { get; set; }

    /// Whether the time was set by the game, and the device does not know yet.
    public bool IsPlaced { get; set; }

    private float _wait = wait;

    public readonly bool IsHeard => _wait <= 0;

    /// Advances the time. Returns false when the sound has ended.
    public bool Advance(float seconds, float pitch, bool loops)
    {
        if (_wait > 0)
        {
            _wait -= seconds;
            return true;
        }
        Time += seconds * pitch;
        if (Time >= 0 && Time < sound.Length)
            return true;
        if (!loops || sound.Length <= 0)
            return false;
        Time -= MathF.Floor(Time / sound.Length) * sound.Length;
        return true;
    }
}
