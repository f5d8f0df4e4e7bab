namespace Utility;

public readonly struct Sphere(Vector3 center, float radius)
{
    public Vector3 Center => center;
    public float RadiusSqr { get; } = radius.Sqr();

    /// The surface belongs to it.
    public bool Contains(Vector3 point) => Vector3.DistanceSquared(Center, point) <= RadiusSqr;
}
