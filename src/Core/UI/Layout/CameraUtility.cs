namespace DefaultUtils;

/// The main camera, and directions as it sees them.
public static class CameraUtility
{
    public static SceneCamera? Main => Graphics.MainCamera;
    public static Transform? GetCachedCamera => Main?.Transform;
    public static Vector3 GetCachedCameraPosition => GetCachedCamera?.Position ?? Vector3.Zero;

    /// Whether the point's projection is on the screen. This is also true for some points behind the camera.
    public static bool InCameraView(SceneCamera cam, Vector3 worldPosition)
    {
        var point = cam.ToScreen(worldPosition);
        return new Rect(Vector2.Zero, Screen.Size).Contains(new(point.X, point.Y));
    }

    /// Converts a stick's direction, where up means ahead, to a direction on the ground. The camera's forward direction is as seen from
    /// above.
    public static Vector2 ConvertToCameraDirection(Vector2 direction, Vector2 cameraForward) =>
        direction.IsZero() ? Vector2.Zero : cameraForward.OnGround.Turned(direction.OnGround.Heading).FromAbove;
}
