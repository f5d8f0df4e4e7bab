namespace Korrin.Missions;

/// Lets the hours go by as the story wants it. When it is over they go on from there, unless a mission holds them.
public sealed class HourTrack : TimelineTrack<HourClip>
{
    protected override void OnFrame(object? bound)
    {
        foreach (var clip in Clips)
            if (clip.Weight > 0)
                Scenes
                    .Services.Get<ISignalObserver>()
                    .Fire(new SetTimeSignal(default(DateTime).AddHours(float.Lerp(clip.From, clip.To, clip.Progress))));
    }
}

/// From one hour to another, counted since midnight; 30 is six in the next morning.
public sealed class HourClip : TimelineClip
{
    public required float From { get; init; }
    public required float To { get; init; }
}
