namespace Korrin.World;

/// Plays a sound at its object when a scene calls it.
public sealed class PlaySound : SceneComponent
{
    public required SoundKey SoundKey { get; init; }

    /// The sound plays as soon as the object exists.
    public bool PlaysAtStart { get; init; }

    public void Play() => GlobalAudioPlayer.PlaySFXAtPosition(SoundKey, Transform.Position);

    protected override void OnStarted()
    {
        if (PlaysAtStart)
            Play();
    }
}

/// Plays a sound each time its object is enabled.
public sealed class PlaySoundOnEnable : SceneComponent
{
    public required SoundKey SoundKey { get; init; }
    public float DelaySeconds { get; init; }

    protected override void OnEnabled() => StartRoutine(Play());

    private Routine Play()
    {
        if (DelaySeconds > 0)
            yield return Wait.Seconds(DelaySeconds);
        GlobalAudioPlayer.PlaySFXAtPosition(SoundKey, Transform.Position);
    }
}

/// Plays the short sounds of a place now and then, never the same one twice in a row. They are heard only nearby.
public sealed class SoundsRandomContainer : SceneComponent
{
    private readonly Random _dice = new();
    private IPlayerProvider _playerProvider = null!;
    private ITimeModeProvider _timeModeProvider = null!;
    private int _lastIndex = -1;

    public IReadOnlyList<SoundKey> RandomSounds { get; init; } = [];

    /// Seconds between two sounds.
    public Interval RandomTime { get; init; } = new(5, 14);

    /// Metres around the object where the sounds come from.
    public float Spread { get; init; } = 8;
    public float HearingDistance { get; init; } = 70;

    /// The time of day in which the sounds play; null for day and night.
    public TimeMode? Hours { get; init; }

    public void Construct(IPlayerProvider playerProvider, ITimeModeProvider timeModeProvider)
    {
        _playerProvider = playerProvider;
        _timeModeProvider = timeModeProvider;
    }

    protected override void OnEnabled() => StartRoutine(Sound());

    private Routine Sound()
    {
        while (RandomSounds.Count > 0)
        {
            yield return Wait.Seconds(float.Lerp(RandomTime.Min, RandomTime.Max, _dice.NextSingle()));
            if (!IsHeard())
                continue;
            var index = _dice.Next(RandomSounds.Count);
            if (index == _lastIndex)
                index = (index + 1) % RandomSounds.Count;
            _lastIndex = index;
            var offset = Vector3.Forward.Turned(_dice.NextSingle() * 360) * (_dice.NextSingle() * Spread);
            GlobalAudioPlayer.PlaySFXAtPosition(RandomSounds[index], Transform.Position + offset);
        }
    }

    private bool IsHeard() =>
        (Hours is null || Hours == (_timeModeProvider.TimeModeSystem?.ActiveTimeMode ?? TimeMode.Day))
        && _playerProvider.IsPlayerNear(Transform.Position, HearingDistance);
}
