namespace Korrin.Units.CoreUnit.Skills;

public sealed record TornadoMoveSettings
{
    /// Metres a second.
    public float Speed { get; init; } = 3;

    /// The distance in metres at which the target counts as reached.
    public float StopDistance { get; init; } = 0.1f;
}

/// A whirlwind that moves over the ground to the place that its owner sets.
public sealed class TornadoObject : SimplePoolableElement
{
    private const float Gravity = 10;
    private const float AboveFoot = 2;

    private Vector3 _targetPosition;
    private TornadoMoveSettings? _moveSettings;

    /// Metres.
    public float GroundCheckDistance { get; init; } = 100;
    public Layers GroundCheckLayers { get; init; } = Layers.Of("stage", "Environment");

    public Vector3 Position => Transform.Position;

    public void SetMoveSettings(TornadoMoveSettings settings) => _moveSettings = settings;

    public void SetTargetPosition(Vector3 position) => _targetPosition = position;

    protected override void OnFrame()
    {
        if (_moveSettings is not { } how || Vector3.DistanceSquared(Position, _targetPosition) < how.StopDistance * how.StopDistance)
            return;
        var way = (_targetPosition - Position).Flat;
        // Within StopDistance it slows down with the remaining distance.
        if (way.Length() > how.StopDistance)
            way = way.Normalized;
        Transform.Position += way * (how.Speed * Clock.Delta) + GetFall() * (Gravity * Clock.Delta);
    }

    private Vector3 GetFall() =>
        Physics.Cast(new(Position + Vector3.Up * AboveFoot, Vector3.Down), GroundCheckDistance, GroundCheckLayers, out var ground)
            ? Vector3.Down * Math.Clamp(Position.Y - ground.Point.Y, -1, 1)
            : Vector3.Zero;
}
