namespace Korrin.UI;

/// Where something is from the middle of the picture, also when it is out of sight. Little moves far there, so that signs at the edge don't leap.
public static class Bearing
{
    /// Units to whatever no picture could show.
    private const float Far = 100_000;

    /// How much more turning round counts than height, and how far down what is behind leads.
    private const float TurnsRound = 3;
    private const float Sinks = 0.35f;

    /// How far to the other side, against its distance, what is behind has to be before the way to it changes sides.
    private const float ChangesSides = 0.15f;

    /// In units of a canvas of that size. One turns round for what is behind, however the camera tilts, unless it is right overhead or below.
    /// Straight behind, it stays on the side where its sign was before.
    public static Vector2 Find(SceneCamera camera, Vector3 place, Vector2 size, float signAt = 0)
    {
        var view = camera.ToView(place);
        var way =
            view.Z > 0 ? (new Vector2(view.X, view.Y) - new Vector2(0.5f)) * size : FindBehind(camera.Transform, place, -view.Z, signAt);
        return view.Z > 0 && way.Length() < Far ? way : Towards(way);
    }

    /// The point out of sight to which this way leads.
    public static Vector2 Towards(Vector2 way) => way == Vector2.Zero ? new(0, -Far) : Vector2.Normalize(way) * Far;

    /// The way over the ground to the right and ahead, as the camera looks.
    public static Vector2 OverGround(Transform camera, Vector3 way)
    {
        var right = camera.Right;
        return new(Vector3.Dot(way, right), Vector3.Dot(way, Vector3.Cross(right, Vector3.Up)));
    }

    /// At the camera's own plane this is the way that one sees, too.
    private static Vector2 FindBehind(Transform camera, Vector3 place, float depth, float signAt)
    {
        var offset = place - camera.Position;
        var ground = OverGround(camera, offset);
        var back = MathF.Min(MathF.Max(0, -ground.Y), depth);
        var side = signAt != 0 && MathF.Abs(ground.X) < back * ChangesSides ? signAt : ground.X;
        return new(
            MathF.CopySign(new Vector2(ground.X, back * TurnsRound).Length(), side),
            offset.Y / MathF.Max(camera.Up.Y, 0.1f) - back * Sinks
        );
    }
}
