namespace Korrin.Desktop;

/// Somebody in a sight, at one moment of a clip. Metres are seen from the camera: aside to the right, ahead along the ground; the height
/// counts from the sea. Turned by 0 degrees they look away from us, by 180 at us.
internal sealed record Actor(string Who, string Clip, float Time, float Aside, float Ahead, float Height, float Turn)
{
    /// Where the thread from the right hand ends, told like the actor's own place: aside, height, ahead.
    public Vector3? Thread { get; init; }
}
