namespace Korrin.World;

/// Swings an object on a string, without friction, for things that hang loose in the city. In spite of its name it is part of the game:
/// loose lanterns have it.
public sealed class PendulumTest : SceneComponent
{
    private const float TautWithin = 1e-4f;

    private Vector3? _start;
    private Vector3 _velocity;
    private Vector3 _position;
    private Vector3 _previous;
    private float _time;

    public required Transform Pivot { get; init; }
    public required Transform Bob { get; init; }
    public float TensionPower { get; init; } = 1;

    /// The starting speed in metres a second, in the bob's forward direction.
    public float BeginForce { get; init; }

    /// The bob turns with the string instead of staying upright.
    public bool TurnsBob { get; init; }
    public float Mass { get; init; } = 1;
    public float RopeLength { get; private set; } = 2;

    /// Length of a simulation step in seconds.
    public float Dt { get; init; } = 0.01f;

    /// Puts the bob back to where it started.
    public void ResetPendulum()
    {
        if (_start is { } start)
            Bob.Position = start;
        Begin();
    }

    protected override void OnEnabled()
    {
        _start ??= Bob.Position;
        Begin();
    }

    protected override void OnFrame()
    {
        for (_time += Clock.Delta; _time >= Dt; _time -= Dt)
        {
            _previous = _position;
            Step();
        }
        Bob.Position = Vector3.Blend(_previous, _position, _time / Dt);
        if (TurnsBob)
            Bob.Rotation = Quaternion.Between(Vector3.Up, Pivot.Position - Bob.Position);
    }

    private void Begin()
    {
        RopeLength = Vector3.Distance(Pivot.Position, Bob.Position);
        _position = _previous = Bob.Position;
        _velocity = Bob.Forward * BeginForce;
        _time = 0;
    }

    private void Step()
    {
        var gravity = Physics.Gravity;
        _velocity += gravity * (Mass * Dt);
        if (Vector3.Distance(Pivot.Position, _position + _velocity * Dt) >= RopeLength - TautWithin)
        {
            var rope = (Pivot.Position - _position).Normalized;
            var weight = Mass * Vector3.Dot(-rope, gravity);
            _velocity += rope * ((weight + Mass * _velocity.LengthSquared() / RopeLength) * TensionPower * Dt);
        }
        _position = Pivot.Position + (_position + _velocity * Dt - Pivot.Position).AtMost(RopeLength);
    }
}
