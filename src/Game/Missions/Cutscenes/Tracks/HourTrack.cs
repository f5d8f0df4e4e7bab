namespace Korrin.Missions;

/// Sets the time of day during a cutscene. Afterwards time passes from there, unless a mission stops it.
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

/// From one hour to another, counted from midnight; 30 is six o'clock the next morning.
public sealed class HourClip : TimelineClip
{
    public required float From { get; init; }
    public required float To { get; init; }
}
