namespace Korrin.UI;

/// Finds the direction of a place from the middle of the picture, also when the place is out of sight. Small movements of the target cause
/// only small changes there, so that signs at the screen's edge don't jump.
public static class Bearing
{
    /// Units of the canvas to a point that lies outside every picture.
    private const float Far = 100_000;

    /// How much more the horizontal turn counts than the height, and how far down the way leads to places behind the camera.
    private const float TurnsRound = 3;
    private const float Sinks = 0.35f;

    /// How far a place behind the camera has to move to the other side, as a share of its distance, before its sign changes sides.
    private const float ChangesSides = 0.15f;

    /// In units of a canvas of that size. To places behind the camera the way leads to the left or right, however the camera tilts, unless
    /// they are right overhead or below. For a place straight behind, the sign stays on the side where it was.
    public static Vector2 Find(SceneCamera camera, Vector3 place, Vector2 size, float signAt = 0)
    {
        var view = camera.ToView(place);
        var way =
            view.Z > 0 ? (new Vector2(view.X, view.Y) - new Vector2(0.5f)) * size : FindBehind(camera.Transform, place, -view.Z, signAt);
        return view.Z > 0 && way.Length() < Far ? way : Towards(way);
    }

    /// A point outside the picture, in this direction.
    public static Vector2 Towards(Vector2 way) => way == Vector2.Zero ? new(0, -Far) : Vector2.Normalize(way) * Far;

    /// The horizontal part of an offset: X to the camera's right, Y ahead of it.
    public static Vector2 OverGround(Transform camera, Vector3 way)
    {
        var right = camera.Right;
        return new(Vector3.Dot(way, right), Vector3.Dot(way, Vector3.Cross(right, Vector3.Up)));
    }

    /// At the camera's own plane the result meets that for places in front, so that the sign does not jump.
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
