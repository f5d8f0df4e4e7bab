namespace Korrin.UI;

public static class UiUtility
{
    private static readonly Vector3 Nowhere = new(1500, 2000, 0);

    /// Where a point of the world is on the canvas, in units from its lower left. Z is 1 before the camera and -1 behind it.
    public static Vector3 WorldToUISpace(Canvas? canvas, SceneCamera? camera, Vector3 worldPosition)
    {
        if (!canvas.IsAlive || !camera.IsAlive)
            return Nowhere;
        var view = camera.ToView(worldPosition);
        return new(new Vector2(view.X, view.Y) * canvas.Size, view.Z >= 0 ? 1 : -1);
    }

    /// Moves towards a point, by at most this distance.
    public static Vector2 MoveTowards(this Vector2 from, Vector2 to, float most)
    {
        var way = to - from;
        var length = way.Length();
        return length <= most || length == 0 ? to : from + way / length * most;
    }
}
