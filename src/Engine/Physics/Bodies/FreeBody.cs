using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Engine.Physics;

/// The solver's counterpart of a rigid body. Its origin is the centre of mass.
internal sealed class FreeBody(RigidBody owner, World solver)
{
    /// Radians a second. A trembling body that turns more slowly may be put to sleep.
    private const float SleepySpin = 0.1f;

    /// Metres in one step. A kinematic body that moves farther was set elsewhere, and does not push others.
    private const float FurthestPush = 2;

    private readonly List<(RigidBodyShape Shape, Collider Collider)> _shapes = [];
    private Vector3 _center;

    /// Half of the body's least width, in metres.
    private float _thickness;
    private Vector3 _velocity;
    private Vector3 _spin;
    private int _version = -1;
    private static int _lastForm;

    public RigidBody Owner => owner;
    public SolverBody Body { get; } = solver.CreateRigidBody();

    /// A number that changes with the body's colliders and is unique among all bodies.
    public int Form { get; private set; }
    public bool IsMoving => !owner.IsKinematic && Body.IsActive;

    public Collider ColliderOf(RigidBodyShape shape)
    {
        foreach (var known in _shapes)
            if (known.Shape == shape)
                return known.Collider;
        throw new InvalidOperationException("The solver holds a shape that no collider has.");
    }

    /// Copies the game's changes since the last step into the solver.
    public void Prepare(float delta, PhysicsPrecision precision, ColliderSet colliders)
    {
        if (owner.IsReshaped)
            Reshape(colliders);
        Body.MotionType = owner.IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (owner.IsKinematic)
            Follow(delta);
        else
            Release(delta, precision);
    }

    /// Moves the object to the solver's result.
    public void Apply(PhysicsWorld world)
    {
        if (!IsMoving)
            return;
        StayBefore(world);
        var fastest = float.Radians(owner.FastestSpin);
        Vector3 spin = Body.AngularVelocity;
        if (spin.LengthSquared() > fastest * fastest)
            Body.AngularVelocity = spin.AtMost(fastest);

        Quaternion rotation = Body.Orientation;
        owner.Transform.Place = new((Vector3)Body.Position - rotation * _center, rotation);
        _version = owner.Transform.Version;
        owner.Velocity = _velocity = Body.Velocity;
        owner.Spin = _spin = (Vector3)Body.AngularVelocity * float.Degrees(1);
    }

    /// Holds a body in front of a fixed collider if it may have passed through in one step: because it is fast, or so thin that its
    /// contacts let it sink.
    private void StayBefore(PhysicsWorld world)
    {
        var (from, rotation) = Place();
        var way = (Vector3)Body.Position - from;
        if (_shapes.Count == 0 || !way.HasLength || way.Length() <= _thickness - SolverShapes.Thinnest)
            return;
        var core = new Solid
        {
            Center = from,
            Rotation = rotation,
            Radius = _thickness / 2,
        };
        if (!Meets(world, core, way, out var wall))
            return;
        Body.Position = from + way - wall.Normal * Vector3.Dot(way.Normalized * (way.Length() - wall.Distance), wall.Normal);
        Vector3 velocity = Body.Velocity;
        Body.Velocity = velocity - wall.Normal * MathF.Min(0, Vector3.Dot(velocity, wall.Normal));
    }

    /// Whether a fixed collider is in the way, and where the first one is.
    private bool Meets(PhysicsWorld world, in Solid core, Vector3 way, out Touch nearest)
    {
        nearest = default;
        var isMet = false;
        var length = way.Length();
        var part = _shapes[0].Collider;
        var motion = new Motion(core, way / length, AtStart.Blocking);
        var walk = world.Colliders.Tree.Along(
            core.Bounds,
            motion.Direction,
            world.LayersMetBy(part),
            stackalloc (int, float)[SolidTree.Usual]
        );
        while (walk.Next(length, out var slot))
        {
            var other = world.Colliders.Collider(slot);
            if (
                other.IsTrigger
                || other.IsWalking
                || !world.CanMeet(part, other)
                || !motion.Meets(world.Colliders.Solid(slot), length, out var touch)
            )
                continue;
            nearest = touch;
            length = touch.Distance;
            isMet = true;
        }
        return isMet;
    }

    private (Vector3, Quaternion) Place()
    {
        var rotation = owner.Transform.Rotation;
        return (owner.Transform.Position + rotation * _center, rotation);
    }

    private void Follow(float delta)
    {
        var (position, rotation) = Place();
        var way = position - (Vector3)Body.Position;
        if (way.Length() > FurthestPush)
        {
            Body.Position = position;
            Body.Orientation = rotation;
            way = Vector3.Zero;
        }
        Body.Velocity = way / delta;
        Body.AngularVelocity = SpinBetween(Body.Orientation, rotation) / delta;
    }

    private void Release(float delta, PhysicsPrecision precision)
    {
        if (_version != owner.Transform.Version)
        {
            (Body.Position, Body.Orientation) = Place();
            _version = owner.Transform.Version;
        }
        if (owner.Velocity != _velocity)
            Body.Velocity = _velocity = owner.Velocity;
        if (owner.TwistLeft != Vector3.Zero)
        {
            Quaternion rotation = Body.Orientation;
            JVector twist = Quaternion.Conjugate(rotation) * owner.TwistLeft;
            Vector3 change = JVector.Transform(twist, Body.InverseInertia);
            owner.Spin += rotation * change * float.Degrees(1);
            owner.TwistLeft = Vector3.Zero;
        }
        if (owner.Spin != _spin)
            Body.AngularVelocity = (_spin = owner.Spin) * float.Radians(1);

        Body.AffectedByGravity = owner.HasGravity;
        Body.EnableCcd = owner.IsContinuous;
        Body.Damping = ((owner.Damping * delta).Clamped01, (owner.SpinDamping * delta).Clamped01);
        var motion = owner.KeepsRotation ? MotionAxes.Linear : MotionAxes.All;
        if (Body.AllowedMotion != motion)
            Body.AllowedMotion = motion;
        var threshold = MathF.Sqrt(2 * owner.SleepThreshold);
        Body.DeactivationThreshold = (threshold > 0 ? SleepySpin : 0, threshold);
        var bounce = _shapes.Count > 0 ? _shapes[0].Collider.Bounce : 0;
        Body.Restitution = _velocity.LengthSquared() < precision.BounceThreshold * precision.BounceThreshold ? 0 : bounce.Clamped01;
    }

    private void Reshape(ColliderSet colliders)
    {
        owner.IsReshaped = false;
        _version = -1;
        Form = ++_lastForm;
        _velocity = new(float.NaN);
        _spin = new(float.NaN);
        Body.ClearShapes(MassInertiaUpdateMode.Preserve);
        _shapes.Clear();

        // A kinematic body is not simulated. In the solver it is like a moving wall.
        var parts = owner.IsKinematic ? [] : owner.Parts.Where(part => !part.IsTrigger && colliders.Solid(part).Mesh is null).ToList();
        var place = owner.Transform.Position;
        var turn = Quaternion.Conjugate(owner.Transform.Rotation);
        _center = owner.CenterOfMass * owner.Transform.Scale ?? Middle(parts, colliders, place, turn);
        _thickness = parts.Count == 0 ? 0 : MathF.Max(SolverShapes.Thinnest / 2, parts.Min(part => HalfOf(colliders.Solid(part))));
        foreach (var part in parts)
        {
            ref readonly var solid = ref colliders.Solid(part);
            var shape = new TransformedShape(
                SolverShapes.Of(solid),
                turn * (solid.Center - place) - _center,
                JMatrix.CreateFromQuaternion(turn * solid.Rotation)
            );
            _shapes.Add((shape, part));
            Body.AddShape(shape, MassInertiaUpdateMode.Preserve);
        }
        if (parts.Count > 0)
            Body.Friction = parts[0].Friction;
        Body.SetMassInertia(MathF.Max(owner.Mass, 1e-3f));
    }

    private static float HalfOf(in Solid solid)
    {
        var half = solid.Points is null ? solid.Half : solid.Bounds.Size / 2;
        return solid.Radius + MathF.Min(half.X, MathF.Min(half.Y, half.Z));
    }

    private static Vector3 Middle(List<Collider> parts, ColliderSet colliders, Vector3 place, Quaternion turn)
    {
        var sum = Vector3.Zero;
        var whole = 0f;
        foreach (var part in parts)
        {
            var size = colliders.Solid(part).Bounds.Size;
            var volume = MathF.Max(1e-6f, size.X * size.Y * size.Z);
            sum += turn * (colliders.Solid(part).Bounds.Center - place) * volume;
            whole += volume;
        }
        return whole > 0 ? sum / whole : Vector3.Zero;
    }

    /// The rotation from one orientation to another, as an axis whose length is the angle in radians.
    public static Vector3 SpinBetween(Quaternion from, Quaternion to)
    {
        var turn = to * Quaternion.Conjugate(from);
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        return sine < 1e-6f ? axis * 2 : axis * (2 * MathF.Atan2(sine, turn.W) / sine);
    }
}
