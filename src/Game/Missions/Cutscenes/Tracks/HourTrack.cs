namespace Korrin.Missions;

/// Lets the hours go by as the story wants it. When it is over they go on from there.
public sealed class HourTrack : TimelineTrack<HourClip>
{
    private bool _hasTurnedClock;

    protected override void OnFrame(object? bound)
    {
        foreach (var clip in Clips)
        {
            if (clip.Weight <= 0)
                continue;
            Bus.Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(float.Lerp(clip.From, clip.To, clip.Progress))));
            _hasTurnedClock = true;
        }
    }

    protected override void OnStopped()
    {
        if (_hasTurnedClock)
            Bus.Fire(new ContinueTimeSignal());
        _hasTurnedClock = false;
    }

    private static ISignalObserver Bus => Scenes.Services.Get<ISignalObserver>();
}

/// From one hour to another, counted since midnight; 30 is six in the next morning.
public sealed class HourClip : TimelineClip
{
    public required float From { get; init; }
    public required float To { get; init; }
}
