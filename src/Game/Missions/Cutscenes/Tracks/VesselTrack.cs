namespace Korrin.Missions;

/// Lets the city be what it is: from high above, or under way.
public sealed class VesselTrack : TimelineTrack<VesselClip>
{
    protected override void OnFrame(object? bound)
    {
        foreach (var clip in Clips)
        {
            if (clip.Weight <= 0)
                continue;
            Graphics.Air.Vessel = new()
            {
                Clearness = clip.Clearness.At(clip.Progress),
                Speed = clip.Speed.At(clip.Progress),
                Passage = clip.Passage.At(clip.Progress),
            };
            Bus.Fire(new TurnSkySignal(clip.Sky.At(clip.Progress)));
            if (clip.Haze is { } haze)
                Graphics.Air.Mood = Graphics.Air.Mood with { HazeDensity = haze * Graphics.Air.HazeEnd / Air.UsualHazeEnd };
        }
    }

    protected override void OnStopped()
    {
        Graphics.Air.Vessel = null;
        Bus.Fire(new TurnSkySignal(0));
    }

    private static ISignalObserver Bus => Scenes.Services.Get<ISignalObserver>();
}

/// Changes the ship evenly from the beginning of the clip to its end.
public sealed class VesselClip : TimelineClip
{
    /// How clear the sea is, from 0 to 1.
    public Interval Clearness { get; init; }

    /// Metres a second.
    public Interval Speed { get; init; }

    /// How far distant shores have gone round, in radians.
    public Interval Passage { get; init; }

    /// Degrees that the sun has gone round.
    public Interval Sky { get; init; }

    /// The haze, for views of miles, however near plain pictures end; without it, that of the hour.
    public float? Haze { get; init; }
}
