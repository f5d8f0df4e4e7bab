namespace Korrin.Desktop;

/// A figure in a view, at one moment of a clip. Places are in metres relative to the camera: aside to the right, ahead along the ground;
/// the height is measured from the sea. With a turn of 0 degrees the figure looks away from the camera, with 180 towards it.
internal sealed record Actor(string Who, string Clip, float Time, float Aside, float Ahead, float Height, float Turn)
{
    /// The end of the thread from the figure's right hand, in the same form as its place: aside, height, ahead.
    public Vector3? Thread { get; init; }
}
