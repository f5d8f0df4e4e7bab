namespace Korrin.Units;

/// A walk to a random place around a point, with a time limit.
public sealed class PointWalk(IUnit unit, EnemyBehaviourConfiguration configuration)
{
    private Vector3 _point;
    private double _timeoutTime;
    private float _timeToStop;
    private float _distanceToStop;

    public void Begin(IAIMovement movement, Vector3 center)
    {
        var direction = RandomServiceProvider.GetDefault().InsideUnitCircle.Normalized.OnGround;
        var place = center + direction * RandomUtility.GetRandom(configuration.LastTargetPositionRandomOffsetRange);
        _point = movement.ValidatePoint(place with { Y = unit.Body.Position.Y });
        _timeoutTime = Clock.Now + configuration.EnemyLooseTime;
        _timeToStop = MathF.Sqrt(unit.Movement.MaxSpeed / unit.Movement.Settings.Stats.MovementSpeedFading);
        _distanceToStop = unit.Movement.MaxSpeed * 0.5f * _timeToStop;
    }

    /// Moves one step. Returns true on arrival, without a path, or when the time limit is reached.
    public bool Go(IAIMovement movement, bool isRun)
    {
        movement.GetNextAgentPosition(_point);
        if (!movement.IsPathComplete)
            return true;
        var distance = Vector3.DistanceSquared(unit.Body.Position, _point);
        if (_timeoutTime - Clock.Now >= _timeToStop && distance >= _distanceToStop)
        {
            movement.Move(_point, isRun);
            return false;
        }
        // Braking ends a little before the point, so the unit waits there for the rest of its time.
        unit.Movement.TrySlowStop();
        return distance <= unit.Body.Radius || Clock.Now > _timeoutTime;
    }
}
