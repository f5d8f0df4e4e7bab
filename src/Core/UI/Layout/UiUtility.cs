namespace DefaultUtils;

/// Layouts, and widgets that follow things in the world.
public static class UiUtility
{
    private static readonly Vector3 FarOff = new(1500, 2000, 0);

    /// Sizes are right after the call.
    public static void RefreshLayoutGroup(StackLayout item)
    {
        item.LayOut();
        item.Find<Canvas>(In.Parents)?.LayOut();
    }

    /// Where a point of the world lies on the canvas. The depth is 1 before the camera and -1 behind it.
    public static Vector3 WorldToUISpace(Canvas? parentCanvas, Vector3 worldPos, SceneCamera? cam)
    {
        if (!cam.IsAlive || !parentCanvas.IsAlive)
            return FarOff;
        var screen = cam.ToScreen(worldPos);
        parentCanvas.Get<UiBox>().TryToLocal(new Vector2(screen.X, screen.Y), out var local);
        return parentCanvas.Transform.ToWorld(new(local, 0)) with { Z = screen.Z > 0 ? 1 : -1 };
    }

    /// Moves the panel towards the point, at most so far. False without camera or canvas.
    public static bool TryUpdatePosition(
        SceneCamera? cam,
        Canvas? anchorCanvas,
        Vector3 position,
        float moveSpeed,
        Transform panel,
        ref bool isOnScreen
    )
    {
        if (!cam.IsAlive || !anchorCanvas.IsAlive)
            return false;
        panel.Position = Vector3.MoveTowards(panel.Position, WorldToUISpace(anchorCanvas, position, cam), moveSpeed);
        isOnScreen = cam.ToScreen(position).Z >= 0 && CameraUtility.InCameraView(cam, position);
        return true;
    }
}
