namespace Korrin.Units.CoreUnit.Skills;

/// An object that a unit holds. It neither falls nor turns by itself until it is dropped.
public sealed class HeldThing
{
    private RigidBody? _body;
    private bool _keptRotation;

    public void Take(RigidBody? body)
    {
        _body = body;
        if (body is null)
            return;
        body.SetTaken(true);
        _keptRotation = body.KeepsRotation;
        body.HasGravity = false;
        body.KeepsRotation = true;
        if (!body.IsKinematic)
            body.Velocity = Vector3.Zero;
    }

    /// Lets the thing drop from wherever it is.
    public void Drop()
    {
        if (_body is { IsAlive: true } body)
        {
            body.IsKinematic = false;
            body.HasGravity = true;
            body.KeepsRotation = _keptRotation;
            body.Push(Vector3.Down); // wakes the body, which would otherwise stay asleep in the air
            body.SetTaken(false);
        }
        _body = null;
    }
}
