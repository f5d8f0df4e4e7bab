namespace Korrin.World;

/// An endless sound of a place, such as running water. It plays only in its areas and at its hours; if these are empty, always and
/// everywhere.
public class WorldAreaAudioSource : SceneComponent
{
    private IGameAudioContext _audioContext = null!;
    private SoundShelf _shelf = null!;
    private SoundSource? _source;

    public required SoundKey SoundKey { get; init; }
    public IReadOnlyList<WorldAreaId> ActiveWorldAreas { get; init; } = [];
    public virtual IReadOnlyList<TimeMode> ActiveTimeModes { get; init; } = [];

    /// Metres at which the sound is loudest, and at which it is silent.
    public Interval Distance { get; init; } = new(4, 45);
    public float Volume { get; init; } = 1;

    /// The sound's mixer group. The default one is not heard inside rooms.
    public string Group { get; init; } = "Places";
    public float FadeDuration { get; init; } = 1;

    public void Construct(IGameAudioContext audioContext, SoundShelf shelf)
    {
        _audioContext = audioContext;
        _shelf = shelf;
    }

    protected override void OnEnabled()
    {
        if (Device.HasSound)
            StartRoutine(Sound());
    }

    protected override void OnDisabled() => _source?.Stop();

    private Routine Sound()
    {
        Sound? sound;
        while ((sound = _shelf.Effect(SoundKey!, Clock.RealNow)) is null)
            yield return Wait.Seconds(1); // the sound is still being made
        _source ??= Find<SoundSource>() ?? SceneObject.Add(new SoundSource());
        _source.Group = Group;
        _source.Loops = true;
        _source.Depth = 1;
        _source.Distance = Distance;
        _source.Spread = 60;
        _source.Doppler = 0;
        _source.Sound = sound;
        _source.Volume = 0;
        while (true)
        {
            _source.Volume = float.MoveTowards(
                _source.Volume,
                IsActive() ? Volume : 0,
                Volume * Clock.Delta / Math.Max(FadeDuration, 0.01f)
            );
            if (_source.Volume > 0 && !_source.IsPlaying)
                _source.Play();
            else if (_source.Volume <= 0 && _source.IsPlaying)
                _source.Stop();
            yield return Wait.Frame;
        }
    }

    private bool IsActive() => _audioContext.IsIn(ActiveWorldAreas, ActiveTimeModes);
}

/// A sound for the day by default.
public sealed class TimeDependantAudioSource : WorldAreaAudioSource
{
    public override IReadOnlyList<TimeMode> ActiveTimeModes { get; init; } = [TimeMode.Day];
}

/// A short sound now and then, only in certain areas and at certain hours, and not every time.
public sealed class PeriodicContextAudioSource : SceneComponent
{
    private IGameAudioContext _audioContext = null!;

    public IReadOnlyList<SoundKey> Clips { get; init; } = [];
    public IReadOnlyList<WorldAreaId> ActiveWorldAreas { get; init; } = [];
    public IReadOnlyList<TimeMode> ActiveTimeModes { get; init; } = [];

    /// Seconds between two tries.
    public Interval DelayRange { get; init; } = new(5, 15);

    /// The chance of each try, from 0 to 1.
    public float PlayChance { get; init; } = 1;

    /// The first try comes as soon as the area and hour are right.
    public bool PlayOnActivate { get; init; }

    public void Construct(IGameAudioContext audioContext) => _audioContext = audioContext;

    protected override void OnEnabled() => StartRoutine(Sound());

    private Routine Sound()
    {
        while (Clips.Count > 0)
        {
            while (!_audioContext.IsIn(ActiveWorldAreas, ActiveTimeModes))
                yield return Wait.Frame;
            if (PlayOnActivate)
                TryPlayOnce();
            for (var next = NextTry(); _audioContext.IsIn(ActiveWorldAreas, ActiveTimeModes); )
            {
                yield return Wait.Frame;
                if (Clock.Now < next)
                    continue;
                TryPlayOnce();
                next = NextTry();
            }
        }
    }

    private double NextTry() => Clock.Now + float.Lerp(DelayRange.Min, DelayRange.Max, Dice.NextSingle());

    private void TryPlayOnce()
    {
        if (Dice.NextSingle() <= PlayChance)
            GlobalAudioPlayer.PlaySFXAtPosition(Clips[Dice.Next(Clips.Count)], Transform.Position);
    }
}

internal static class AudioContextExtensions
{
    /// True if the player is in one of the areas at one of the hours. An empty list allows all.
    public static bool IsIn(this IGameAudioContext context, IReadOnlyList<WorldAreaId> areas, IReadOnlyList<TimeMode> modes) =>
        (modes.Count == 0 || modes.Contains(context.CurrentTimeMode))
        && (areas.Count == 0 || context.CurrentWorldAreaId is { } area && areas.Contains(area));
}
