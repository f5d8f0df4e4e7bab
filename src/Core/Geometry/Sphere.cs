namespace Utility;

public readonly struct Sphere(Vector3 center, float radius)
{
    public Vector3 Center => center;
    public float RadiusSqr { get; } = radius.Sqr();

    /// Whether a point lies in the sphere or on its surface.
    public bool Contains(Vector3 point) => Vector3.DistanceSquared(Center, point) <= RadiusSqr;
}
