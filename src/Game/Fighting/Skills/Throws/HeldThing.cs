namespace Korrin.Units.CoreUnit.Skills;

/// An object that a unit holds. It neither falls nor turns by itself until it is dropped.
public sealed class HeldThing
{
    /// Heavy enough to push aside whatever is light.
    private const float HeldMass = 1000;

    private RigidBody? _body;
    private float _mass;
    private bool _keptRotation;

    public void Take(RigidBody? body)
    {
        _body = body;
        if (body is null)
            return;
        body.SetTaken(true);
        _mass = body.Mass;
        _keptRotation = body.KeepsRotation;
        body.Mass = HeldMass;
        body.IsKinematic = false;
        body.HasGravity = false;
        body.KeepsRotation = true;
        body.Velocity = Vector3.Zero;
    }

    /// Moves the thing there with the next step, unless a wall is in the way. False without a body.
    public bool TryMoveTo(Vector3 place)
    {
        _body?.Velocity = (place - _body.Transform.Position) / Clock.FixedDelta;
        return _body is not null;
    }

    /// Lets the thing drop from wherever it is.
    public void Drop()
    {
        if (_body is { IsAlive: true } body)
        {
            body.Mass = _mass;
            body.HasGravity = true;
            body.KeepsRotation = _keptRotation;
            body.Push(Vector3.Down); // wakes the body, which would otherwise stay asleep in the air
            body.SetTaken(false);
        }
        _body = null;
    }
}
