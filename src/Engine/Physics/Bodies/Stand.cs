using Jitter2;
using Jitter2.Dynamics;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Engine.Physics;

/// A collider that a free body may run into: a whole collider near it, or the nearby part of a mesh.
internal sealed class Stand
{
    /// Metres in one step. A collider that moves farther was set elsewhere, and does not push others.
    private const float FurthestPush = 2;

    private readonly int _serial;
    private readonly Solid _form;

    public Stand(World solver, Collider collider, in Solid solid, Vector3 center, Vector3 half)
    {
        Collider = collider;
        _serial = collider.Serial;
        _form = solid;
        Body = solver.CreateRigidBody();
        Body.Tag = collider;
        Body.MotionType = collider.IsWalking ? MotionType.Kinematic : MotionType.Static;
        Body.Position = solid.Center;
        Body.Orientation = solid.Rotation;
        Body.Friction = collider.Friction;
        Body.Restitution = collider.Bounce.Clamped01;
        if (solid.Mesh is null)
            Body.AddShape(SolverShapes.Of(solid), MassInertiaUpdateMode.Preserve);
        else
        {
            var back = Quaternion.Conjugate(solid.Rotation);
            Body.AddShapes(SolverShapes.Of(solid.Mesh, back * (center - solid.Center), half), MassInertiaUpdateMode.Preserve);
        }
    }

    public Collider Collider { get; }
    public SolverBody Body { get; }
    public int LastNeeded;

    /// Whether the collider has still the same form. Its place may have changed.
    public bool Fits(in Solid solid) =>
        Collider.Slot >= 0
        && Collider.Serial == _serial
        && Collider.IsWalking == (Body.MotionType == MotionType.Kinematic)
        && (solid.Half, solid.Radius, solid.Points, solid.Mesh) == (_form.Half, _form.Radius, _form.Points, _form.Mesh)
        && (solid.Mesh is null || solid.Center == _form.Center && solid.Rotation == _form.Rotation);

    public void Follow(in Solid solid, float delta)
    {
        var way = solid.Center - (Vector3)Body.Position;
        var turn = FreeBody.SpinBetween(Body.Orientation, solid.Rotation);
        if (Body.MotionType == MotionType.Kinematic && way.Length() < FurthestPush)
        {
            Body.Velocity = way / delta;
            Body.AngularVelocity = turn / delta;
            return;
        }
        if (way == Vector3.Zero && turn == Vector3.Zero)
            return;
        Body.Position = solid.Center;
        Body.Orientation = solid.Rotation;
        if (Body.MotionType == MotionType.Kinematic)
        {
            Body.Velocity = default;
            Body.AngularVelocity = default;
        }
    }
}
