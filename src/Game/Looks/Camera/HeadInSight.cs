namespace Korrin.Camera;

public static class HeadInSight
{
    /// Metres to both sides of a head at which it is looked for, past what is slim.
    private const float Aside = 0.35f;

    /// Whether none of these walls hides a head. What the eye or the head is in hides nothing: a house around the camera, somebody's own car.
    public static bool Sees(this SceneCamera camera, Vector3 head, Layers walls)
    {
        var eye = camera.Transform;
        var aside = eye.Right * Aside;
        return IsFree(head + aside) || IsFree(head - aside);

        bool IsFree(Vector3 point) => !IsHit(eye.Position, point) || !IsHit(point, eye.Position);
        bool IsHit(Vector3 from, Vector3 to) => Physics.Cast(new(from, to - from), Vector3.Distance(from, to), walls, out _);
    }
}
