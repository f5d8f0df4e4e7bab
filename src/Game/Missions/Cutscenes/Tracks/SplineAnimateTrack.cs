using Utility;

namespace Korrin.Missions;

/// Moves an object along its spline.
public sealed class SplineAnimateTrack : TimelineTrack<SplineAnimateClip>
{
    protected override void OnFrame(object? bound)
    {
        if (Part<LightweightSplineAnimate>(bound) is not { } follower)
            return;
        var time = 0f;
        var weight = 0f;
        foreach (var clip in Clips)
        {
            time += clip.Weight * float.Lerp(clip.StartElapsedTime, clip.EndElapsedTime, clip.Progress);
            weight += clip.Weight;
        }
        if (weight > 0)
            follower.ElapsedTime = time;
    }
}

public sealed class SplineAnimateClip : TimelineClip
{
    /// Seconds on the follower's own time scale.
    public float StartElapsedTime { get; init; }
    public float EndElapsedTime { get; init; } = 1;
}

/// Sets the speed of the timeline on the same object. Other tracks can animate it.
public sealed class TimelineTimeScale : SceneComponent
{
    public float TimeScale { get; set; } = 1;

    protected override void OnFrame()
    {
        if (Find<TimelinePlayer>() is { IsPlaying: true } player)
            player.Speed = TimeScale;
    }
}

/// Passes a value that clips animate on to the follower on the same object.
public sealed class SplineAnimateUpdater : SceneComponent
{
    /// Seconds on the follower's own time scale.
    public float SplineElapsedTime { get; set; }

    protected override void OnFrame()
    {
        if (Find<LightweightSplineAnimate>() is { } follower)
            follower.ElapsedTime = SplineElapsedTime;
    }
}
