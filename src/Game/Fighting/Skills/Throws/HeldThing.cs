namespace Korrin.Units.CoreUnit.Skills;

/// A thing that somebody has got hold of: it neither falls nor turns by itself until it is let go.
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
            body.Push(Vector3.Down); // or it would sleep on in the air
            body.SetTaken(false);
        }
        _body = null;
    }
}
