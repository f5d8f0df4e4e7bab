namespace Korrin.Camera;

/// How hard the camera shakes, and for how many seconds.
public sealed record ShakeCameraSettings
{
    public float Amplitude { get; init; }
    public float Duration { get; init; }
}
