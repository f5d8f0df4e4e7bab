namespace Korrin.Missions;

/// Shakes the camera; the shaking fades towards the end of each clip.
public sealed class ShakeTrack : TimelineTrack<ShakeClip>
{
    protected override void OnFrame(object? bound)
    {
        foreach (var clip in Clips)
            if (clip.Begins())
                Scenes
                    .Services.Get<ICameraManager>()
                    .PlayerCamera?.Shake(new ShakeCameraSettings { Amplitude = clip.Strength, Duration = clip.Length });
    }
}

public sealed class ShakeClip : TimelineClip
{
    public float Strength { get; init; } = 1;
}
