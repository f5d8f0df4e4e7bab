namespace Korrin.Missions;

/// Shows the city as what it is, a ship: seen from high above, or sailing.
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

/// Changes the ship's values evenly from the beginning of the clip to its end.
public sealed class VesselClip : TimelineClip
{
    /// How clear the view of the sea is, from 0 to 1.
    public Interval Clearness { get; init; }

    /// Metres a second.
    public Interval Speed { get; init; }

    /// The angle by which distant shores have moved round the ship, in radians.
    public Interval Passage { get; init; }

    /// Degrees by which the sun has moved round.
    public Interval Sky { get; init; }

    /// The haze, for views over several kilometres, independent of the usual viewing distance; null takes that of the time of day.
    public float? Haze { get; init; }
}
