namespace Korrin.Camera;

public static class HeadInSight
{
    /// Metres to both sides of a head that are checked too, so that a slim post doesn't count as hiding it.
    private const float Aside = 0.35f;

    /// Whether none of these walls hides a head. Walls around the camera or around the head itself, such as a house or the speaker's own
    /// car, are passed over.
    public static bool Sees(this SceneCamera camera, Vector3 head, Layers walls)
    {
        var eye = camera.Transform;
        var aside = eye.Right * Aside;
        return IsFree(head + aside) || IsFree(head - aside);

        bool IsFree(Vector3 point) => !IsHit(eye.Position, point) || !IsHit(point, eye.Position);
        bool IsHit(Vector3 from, Vector3 to) => Physics.Cast(new(from, to - from), Vector3.Distance(from, to), walls, out _);
    }
}
