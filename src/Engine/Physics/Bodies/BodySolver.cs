using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using RigidBody = Engine.Physics.RigidBody;

namespace Engine.Physics;

/// Simulates free bodies, which fall, roll and hang on their joints. Only colliders near a free body are copied into the solver.
internal sealed class BodySolver(PhysicsWorld world) : IBroadPhaseFilter
{
    /// Metres around a free body within which colliders are copied into the solver.
    private const float Reach = 0.5f;

    /// The steps for which the solver keeps a copied collider after its last use, and the steps between two searches around a resting body.
    private const int StepsKept = 64;
    private const int StepsOfRest = 16;

    /// Metres. A mesh's triangles are gathered into cells of this size.
    private const float Cell = 8;
    private const float CellOverlap = 2;

    private readonly List<RigidBody> _bodies = [];
    private readonly List<Joint> _joints = [];
    private readonly Dictionary<(Collider, Vector3 Cell), Stand> _stands = [];
    private readonly List<(Collider, Vector3 Cell)> _old = [];

    /// The shapes of contacts to be removed. The step may already have removed one of them, and a pair may be listed twice.
    private readonly List<(ulong One, ulong Other)> _outdated = [];

    private World? _solver;
    private bool _isUnsorted;
    private int _step;

    public void Add(RigidBody body)
    {
        _bodies.Add(body);
        body.IsReshaped = _isUnsorted = true;
    }

    public void Remove(RigidBody body)
    {
        _bodies.Remove(body);
        if (body.Free is not null)
            _solver!.Remove(body.Free.Body);
        body.Free = null;
    }

    public void Add(Joint joint) => _joints.Add(joint);

    public void Remove(Joint joint)
    {
        _joints.Remove(joint);
        joint.Untie(_solver);
    }

    /// Wakes all bodies, because one may rest on a thing that has just moved or opened.
    public void WakeAll()
    {
        foreach (var body in _bodies)
            body.Free?.Body.SetActivationState(true);
    }

    public void Step(float delta)
    {
        _step++;
        if (_solver is null && _bodies.Exists(static body => !body.IsKinematic))
            _solver = new() { BroadPhaseFilter = this };
        // Joints are prepared even while no body is free, because they store how their two bodies are placed relative to each other.
        foreach (var joint in _joints)
            joint.Claim(this);
        if (_solver is null)
            return;

        _solver.Gravity = world.Gravity;
        _solver.SolverIterations = (Math.Max(1, world.Precision.Iterations), Math.Max(0, world.Precision.VelocityIterations));
        SortParentsFirst();

        foreach (var body in _bodies)
        {
            if (!body.IsKinematic)
                FreeOf(body);
            if (body.Free is null)
                continue;
            body.Free.Prepare(delta, world.Precision, world.Colliders);
            if (!body.IsKinematic && (body.Free.IsMoving || _step % StepsOfRest == 0))
                StandAround(body, delta);
        }
        MoveStands(delta);
        foreach (var joint in _joints)
            joint.Prepare(_solver, delta);

        _solver.Step(delta, multiThread: false);

        foreach (var (one, other) in _outdated)
            if (_solver.GetArbiter(one, other, out var contact))
                _solver.Remove(contact);
        _outdated.Clear();
        foreach (var body in _bodies)
            body.Free?.Apply(world);
        for (var i = _joints.Count - 1; i >= 0; i--)
            if (_joints[i].IsOverloaded(delta))
                _joints[i].Detach();
    }

    public void Close() => _solver?.Dispose();

    /// The body's counterpart in the solver, made on first use.
    public FreeBody FreeOf(RigidBody body)
    {
        if (body.Free is not null)
            return body.Free;
        body.Free = new(body, _solver!);
        body.Free.Body.Tag = body.Free;
        body.IsReshaped = true;
        return body.Free;
    }

    /// Whether two things collide. The layers decide, as everywhere. A body on a joint passes through its holder.
    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy one, IDynamicTreeProxy other)
    {
        if (one is not RigidBodyShape shape || other is not RigidBodyShape otherShape)
            return false;
        if (CanTouch(ColliderOf(shape), ColliderOf(otherShape)))
            return true;
        // The contacts of things that no longer collide are removed. Otherwise a body would still rest on them.
        Outdate(shape.ShapeId, otherShape.ShapeId);
        Outdate(otherShape.ShapeId, shape.ShapeId);
        return false;
    }

    private void Outdate(ulong one, ulong other)
    {
        if (_solver!.GetArbiter(one, other, out _))
            _outdated.Add((one, other));
    }

    private bool CanTouch(Collider one, Collider other) =>
        one.IsFelt && other.IsFelt && world.CanMeet(one, other) && !AreJoined(one.Carrier, other.Carrier) && !AreOne(one, other);

    private bool AreJoined(RigidBody? one, RigidBody? other)
    {
        if (one is null || other is null)
            return false;
        foreach (var joint in _joints)
            if (joint.Separates(one, other))
                return true;
        return false;
    }

    private static bool AreOne(Collider one, Collider other) =>
        one is CapsuleMover && other.Transform.IsWithin(one.Transform) || other is CapsuleMover && one.Transform.IsWithin(other.Transform);

    private static Collider ColliderOf(RigidBodyShape shape) =>
        shape.RigidBody!.Tag as Collider ?? ((FreeBody)shape.RigidBody.Tag!).ColliderOf(shape);

    /// Places each body right after its parent, because a moving parent also moves its children.
    private void SortParentsFirst()
    {
        if (!_isUnsorted)
            return;
        _isUnsorted = false;
        var sorted = _bodies.OrderBy(static body => Depth(body.Transform)).ToArray();
        _bodies.Clear();
        _bodies.AddRange(sorted);

        static int Depth(Transform transform) => transform.Parent is { } parent ? 1 + Depth(parent) : 0;
    }

    private void StandAround(RigidBody body, float delta)
    {
        var margin = new Vector3(Reach) + Vector3.Abs(body.Velocity) * (delta * 2);
        foreach (var part in body.Parts)
            StandAround(world.Colliders.Bounds(part.Slot), margin);
    }

    private void StandAround(Bounds bounds, Vector3 margin)
    {
        var walk = world.Colliders.Tree.In(new(bounds.Min - margin, bounds.Max + margin), Layers.All, stackalloc int[SolidTree.Usual]);
        while (walk.Next(out var slot))
        {
            var other = world.Colliders.Collider(slot);
            if (other.IsTrigger || other.Carrier is { IsKinematic: false })
                continue;
            ref readonly var solid = ref world.Colliders.Solid(slot);
            var cell = solid.Mesh is null ? default : Vector3.Round(bounds.Center / Cell);
            StandOf(other, solid, cell).LastNeeded = _step;
        }
    }

    private Stand StandOf(Collider collider, in Solid solid, Vector3 cell)
    {
        if (_stands.TryGetValue((collider, cell), out var known))
        {
            if (known.Fits(solid))
                return known;
            _solver!.Remove(known.Body);
        }
        return _stands[(collider, cell)] = new(_solver!, collider, solid, cell * Cell, new(Cell / 2 + CellOverlap));
    }

    private void MoveStands(float delta)
    {
        foreach (var (key, stand) in _stands)
        {
            if (stand.Collider.Slot < 0 || stand.LastNeeded < _step - StepsKept || stand.Collider.Carrier is { IsKinematic: false })
                _old.Add(key);
            else
                stand.Follow(world.Colliders.Solid(stand.Collider.Slot), delta);
        }
        foreach (var key in _old)
        {
            _solver!.Remove(_stands[key].Body);
            _stands.Remove(key);
        }
        _old.Clear();
    }
}
